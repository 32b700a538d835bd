/*
 * Runs Authentication through the real HttpClient against a simulated server, so that cookies,
 * replies and status codes come from actual requests. An interceptor notes each request body on
 * its way out, which lets the tests compare the exact form text and prove that nothing was sent.
 * The server addresses sit in one shared object that is filled once the simulated service has
 * started.
 */
import { HttpClient, provideHttpClient, withInterceptors } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { SimulatedService } from '../tenant/testing/simulated-service';
import { Authentication } from './authentication';
import { InflationConfigService } from './inflation-config-service';

describe('signing in and out', () => {
  let authentication: Authentication;
  let service: SimulatedService;
  const servers = { zpxBaseUrl: '', authBaseUrl: '', tenantBaseUrl: '' };
  const sentBodies: unknown[] = [];

  beforeEach(async () => {
    sentBodies.length = 0;
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(
          withInterceptors([
            (request, next) => {
              sentBodies.push(request.body);
              return next(request);
            },
          ]),
        ),
        { provide: InflationConfigService, useValue: servers },
      ],
    });
    service = await SimulatedService.start(TestBed.inject(HttpClient));
    authentication = TestBed.inject(Authentication);
    // Authentication reads these addresses at each call, so setting them after it was created
    // still works. The provider hands out this same object.
    servers.zpxBaseUrl = `${service.address}/na/zpx-server/`;
    servers.authBaseUrl = `${service.address}/login`;
    servers.tenantBaseUrl = `${service.address}/na/t/heron/`;
  });

  // logout() gives a fresh sign-in page, and the token is cut from it. A page without one makes
  // the test fail here.
  const token = async () => /name="authenticity_token" value="(.*)"/.exec(await authentication.logout())![1]!;

  it('gives each reply as text, whatever it holds', async () => {
    expect(await authentication.login('anna@example.com', 'demo', await token())).toBe('Signed in');
    expect(JSON.parse(await authentication.login('eva@example.com', 'demo', await token()))).toEqual({
      region_pod_url: `${service.address}/eu`,
    });
    expect(await authentication.login('anna@example.com', 'wrong', await token())).toContain('user[password]');
  });

  it('sends the form as the server reads it', async () => {
    await authentication.login('an na+@x.y', 'p&ss=w:rd %40$,;é', '');
    // In the password "&" becomes %26, "=" becomes %3D and the blank "+", while ":", "$", "," and
    // ";" stay. The typed "%40" becomes "%2540": its "%" is encoded first, and the step that turns
    // %40 back into "@" finds no match in that. The "+" of the name becomes %2B, so it can't be
    // read as a blank.
    expect(sentBodies.at(-1)).toBe(
      'authenticity_token=&user%5Bpassword%5D=p%26ss%3Dw:rd+%2540$,;%C3%A9&user%5Busername%5D=an+na%2B@x.y',
    );
    const { requests } = await service.control<{ requests: { body: unknown }[] }>('GET', 'requests?path=/login$');
    expect(requests[0]!.body).toMatchObject({ 'user[username]': 'an na+@x.y', authenticity_token: '' });
  });

  it('ends the session on the tenant server of that moment', async () => {
    await authentication.login('anna@example.com', 'demo', await token());
    await authentication.tenantLogout();
    // The 401 shows that the first call did end the session, and that the failure reaches the
    // caller.
    await expect(authentication.tenantLogout()).rejects.toMatchObject({ status: 401 });
  });

  it.each(['', '/login'])('sends no password to "%s"', async (address) => {
    servers.authBaseUrl = address;
    // The token is a plain word here, because fetching a real one would itself send a request.
    // login() throws before it posts.
    await expect(authentication.login('anna@example.com', 'demo', 'token')).rejects.toThrow();
    expect(sentBodies).toEqual([]);
  });
});
