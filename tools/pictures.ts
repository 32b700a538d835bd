// Draws every picture of the app into src/: SVGs as they are, PNGs and JPEGs at three times their size. Its icon goes to phone/.
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { fileURLToPath } from 'node:url';
import { chromium } from '@playwright/test';
import { findChromium } from './chromium.mjs';
import { Picture } from './pictures/pieces';
import { appIcon, pictures } from './pictures/set';

/**
 * Found from this script, not from the working directory. The slash at the end matters, as names
 * are simply appended.
 */
const source = fileURLToPath(new URL('../src/', import.meta.url));
/**
 * Embedded as base64, so the page needs no server or file access to load it.
 */
const font = readFileSync(
  fileURLToPath(
    import.meta
      .resolve('@fontsource-variable/atkinson-hyperlegible-next/files/atkinson-hyperlegible-next-latin-wght-normal.woff2'),
  ),
  'base64',
);

/**
 * With `slice`, a picture shown in a frame of other proportions fills it and is cropped, instead
 * of leaving margins.
 */
const svg = ({ width, height, body, fillsItsFrame }: Picture) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"${fillsItsFrame ? ' preserveAspectRatio="xMidYMid slice"' : ''}>${body}</svg>`;

const browser = await chromium.launch({ executablePath: findChromium(), args: ['--no-sandbox'] });
/**
 * A picture of 40 by 40 becomes a file of 120 by 120 pixels.
 */
const page = await browser.newPage({ deviceScaleFactor: 3 });
await page.setContent(`<style>
  @font-face { font-family: Atkinson; src: url(data:font/woff2;base64,${font}); font-weight: 200 800 }
  body { margin: 0; font-family: Atkinson } svg { display: block }
</style><main></main>`);
// A declared font is only loaded once text uses it, so it is fetched here before the first
// screenshot.
await page.evaluate(() => document.fonts.load('700 16px Atkinson'));

for (const [name, picture] of Object.entries(pictures)) {
  const file = source + name;
  mkdirSync(dirname(file), { recursive: true });
  if (name.endsWith('.svg')) {
    writeFileSync(file, svg(picture) + '\n');
    continue;
  }
  // Replaces the drawing before it. Without margins the new one starts at the top left corner,
  // where `clip` expects it.
  await page.locator('main').evaluate((main, drawing) => (main.innerHTML = drawing), svg(picture));
  const clip = { x: 0, y: 0, width: picture.width, height: picture.height };
  // JPEG knows no transparency, so only PNGs leave out the white page behind the drawing.
  await page.screenshot(
    name.endsWith('.jpg')
      ? { path: file, clip, type: 'jpeg', quality: 92 }
      : { path: file, clip, type: 'png', omitBackground: true },
  );
}

/**
 * A page of its own, at the usual scale of 1: the icon gets exactly its own width and height in
 * pixels, and keeps an opaque background.
 */
const iconPage = await browser.newPage({ viewport: { width: appIcon.width, height: appIcon.height } });
await iconPage.setContent(`<style>body { margin: 0 } svg { display: block }</style>${svg(appIcon)}`);
await iconPage.screenshot({
  path: fileURLToPath(new URL('../phone/ios/App/App/Assets.xcassets/AppIcon.appiconset/icon.png', import.meta.url)),
});
await browser.close();
