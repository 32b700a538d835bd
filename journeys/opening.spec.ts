/*
 * Runs the app from its first request to the sign-in page and the homes behind it, often with
 * something in the way. Handlers set with page.route stand between browser and server and drop,
 * hold back or rewrite files, so they must be in place before the request they are meant for and
 * gone before a retry that should succeed. The splash goes by the page's own clock, which the
 * tests move by hand. The field labelled Username often serves as the sign that the app has
 * started.
 */
import { createSimulator } from '../simulator/server';
import { button, CONNECTION_ERROR, openFromMenu, popup, sayOk, untilQuiet } from './on-screen';
import { expect, signIn, skipFirstQuestions, test } from './simulator';

test('the splash fades and the sign-in page stands there', async ({ page }) => {
  await page.goto('/');
  const splash = page.locator('#splash-screen-container');
  await expect(page.getByLabel('Username')).toBeAttached();
  await expect(splash).toBeVisible();
  await page.clock.runFor(4000);
  await expect(splash).toBeHidden();
  await expect(button(page, 'Sign in')).toBeVisible();
  expect(new URL(page.url()).hash).toBe('#/login');
  await expect(button(page, 'Show password').locator('svg')).toBeVisible();
});

test('an app that can’t be loaded whole says so, and offers another try', async ({ page }) => {
  await page.route('**/chunk-*.js', (route) => route.abort());
  await page.goto('/');
  await expect(page.getByRole('alert')).toContainText("The app couldn't be loaded.");
  await page.unroute('**/chunk-*.js');
  await button(page, 'Try again').click();
  await expect(page.getByLabel('Username')).toBeAttached();
});

test('a screen that can’t be loaded says so, and offers to load the app anew where the next tap fails, too', async ({
  signInPage: page,
  signedIn,
}) => {
  await signedIn('anna');
  await untilQuiet(page);
  // Scripts are blocked only after sign-in, so what is running goes on and the code of the
  // settings screen fails to load. The first tap ends in the plain connection error, the second in
  // the offer to load the app anew.
  await page.route('**/*.js', (route) => route.abort());
  await button(page, 'Menu').click();
  await button(page, 'Settings').click();
  await expect(popup(page)).toHaveText(`${CONNECTION_ERROR} OK`);
  await sayOk(page);
  await button(page, 'Menu').click();
  await button(page, 'Settings').click();
  await expect(popup(page)).toContainText('This part of the app could not be loaded.');
  // Not even the page would come.
  await page.route('/', async (route) => {
    // The request for the page is failed only once the old popup is gone. The one found further
    // down is therefore a new one, put up because loading the app anew failed, too.
    await expect(popup(page)).toHaveCount(0);
    await route.abort();
  });
  await button(page, 'Try Again').click();
  await expect(popup(page)).toHaveCount(0);
  await expect(popup(page)).toContainText('This part of the app could not be loaded.');
  await page.unrouteAll();
  await button(page, 'Try Again').click();
  await expect(page.getByLabel('Username')).toBeAttached();
});

test('where not even a popup can be loaded, the start page says so', async ({ page, address }) => {
  const firstFiles = await (await fetch(`${address}/first-files.js`)).text();
  await skipFirstQuestions(page);
  // A chunk passes if the last part of its address occurs in the text of first-files.js:
  // /x/chunk-A.js is looked up as chunk-A.js. The sign-in page can start that way, while chunks
  // that are not listed there are dropped.
  await page.route('**/chunk-*.js', (route) =>
    firstFiles.includes(route.request().url().split('/').at(-1)!) ? route.continue() : route.abort(),
  );
  await page.goto('/');
  await expect(page.getByLabel('Username')).toBeAttached();
  await page.clock.runFor(4000);
  await expect(page.locator('#splash-screen-container')).toBeHidden();
  await signIn(page, 'anna');
  await expect(page.getByRole('alert')).toContainText("The app couldn't be loaded.");
  await page.unroute('**/chunk-*.js');
  await button(page, 'Try again').click();
  await signIn(page, 'anna');
  await page.waitForURL('#/app/dashboard');
});

test('an address opens its screen, and the sign-in page where a signed-in user is needed', async ({ page }) => {
  for (const [address, text] of [
    ['/forgot-password', 'Forgot Password'],
    ['/privacy-policy-and-toc-agreement-master/privacy-policy-and-toc-agreement', 'Terms of Service'],
    ['/privacy-policy-and-toc-agreement-master/privacy-policy', 'Vantel Cloud Privacy Policy'],
    ['/app/venue/12', 'Username'],
    ['/nowhere', 'Username'],
  ] as const) {
    // Between two addresses that differ only after the # the browser would stay in the same
    // document. The blank page in between makes each address start the app afresh.
    await page.goto('about:blank');
    await page.goto(`/#${address}`);
    await expect(page.locator('app-root').getByText(text, { exact: true })).toBeAttached();
    expect(new URL(page.url()).hash).toBe(`#${text === 'Username' ? '/login' : address}`);
  }
});

for (const [user, home] of [
  ['anna', 'dashboard'],
  ['paul', 'partner'],
] as const) {
  test(`the browser’s back button is the app’s own, and leaves the page from ${user}’s home`, async ({
    signInPage: page,
    signedIn,
  }) => {
    await page.goto('data:text/html,before');
    await page.goto('/');
    await signedIn(user);
    await openFromMenu(page, 'Settings');
    await page.waitForURL('#/app/settings');
    await page.evaluate(() => window.history.back());
    await page.waitForURL(`#/app/${home}`);
    // From home, one step back has to leave the app; a sign-in page left in the history would turn
    // up here instead.
    await page.evaluate(() => window.history.back());
    await expect(page.getByText('before')).toBeVisible();
  });
}

test('the cloud service may have another origin than the app', async ({ signInPage: page, address }) => {
  const shop = createSimulator({ appFolder: 'dist/app' });
  await shop.listen(0);
  // The app comes from the second server but gets the settings of the first. The test fetches
  // them, not the page, so the browser's rules on other origins don't touch this step.
  await page.route('**/settings.json', async (route) =>
    route.fulfill({ json: await (await fetch(`${address}/settings.json`)).json() }),
  );
  await page.goto(shop.address);
  await signIn(page, 'anna');
  await page.waitForURL(`${shop.address}/#/app/dashboard`);
  await shop.close();
});

test('a script that was slipped into the page doesn’t run', async ({ context }) => {
  const page = await context.newPage();
  await page.goto('/');
  // Adding the tag can reject when the page refuses the script, so that error is dropped and the
  // mark on window decides.
  await page.addScriptTag({ content: 'window.isSlippedIn = true' }).catch(() => undefined);
  expect(await page.evaluate(() => 'isSlippedIn' in window)).toBe(false);
});

test('the stored flag starts the build of the previous release', async ({ page }) => {
  const isPrevious = () =>
    page.evaluate(() =>
      (window as never as Record<string, { isPreviousBundleImported(): boolean }>)[
        'PreviousReleaseBundleHelper'
      ]!.isPreviousBundleImported(),
    );
  // As some phones put their bridge into the page.
  await page.route('/', async (route) => {
    // The script goes to the top of the head to run before the scripts that follow it. The answer
    // is made of body and type alone, so the other headers of the server's answer don't reach the
    // page.
    const body = (await (await route.fetch()).text()).replace('<head>', '<head><script>window.bridge = 1</script>');
    await route.fulfill({ body, contentType: 'text/html' });
  });
  await page.goto('/');
  expect(await page.evaluate(() => 'bridge' in window)).toBe(true);
  expect(await isPrevious()).toBe(false);
  await page.evaluate(() => localStorage.setItem('shouldInjectPreviousReleaseBundle', 'true'));
  await page.reload();
  expect(await isPrevious()).toBe(true);
  await expect(page.getByLabel('Username')).toBeAttached();
  await page.evaluate(() => localStorage.setItem('shouldInjectPreviousReleaseBundle', 'TRUE'));
  await page.reload();
  expect(await isPrevious()).toBe(false);
});

test('all that the first screen needs is asked for at once, and only once', async ({ page }) => {
  const asked: string[] = [];
  page.on('request', (request) => {
    const { pathname } = new URL(request.url());
    if (pathname.startsWith('/current/')) asked.push(pathname);
  });
  let goOn = (): void => undefined;
  await page.route('**/main.js', async (route) => {
    await new Promise<void>((resolve) => (goOn = resolve));
    await route.continue();
  });
  // The load event can't come while main.js is held back, so waiting for it would end in a
  // timeout; with commit, goto returns as soon as the answer begins.
  await page.goto('/', { waitUntil: 'commit' });
  await expect.poll(() => asked).toContain('/current/texts/en.json');
  await expect.poll(() => asked.some((address) => address.includes('chunk-'))).toBe(true);
  goOn();
  await expect(page.getByLabel('Username')).toBeAttached();
  // An address is kept if it already stood earlier in the list: of a, b, a the last has index 2
  // but is first found at 0, so it would be reported.
  expect(asked.filter((address, index) => asked.indexOf(address) < index)).toEqual([]);
});

test('the app works without the list of what it asks for first', async ({ signInPage: page, signedIn }) => {
  await page.route('**/first-files.js', (route) => route.abort());
  await page.reload();
  await signedIn('anna');
  await page.waitForURL('#/app/dashboard');
});
