import { isRedirectUrl } from './redirect-url';

it.each([
  ['http://www.example.com', true],
  ['HTTPS://example.com:8443/welcome?from=wifi&x=1#top', true],
  ['https://[2001:db8::1]/', true],
  ['ftp://user:secret@files.example.com', true],
  ['intranet:portal', true],
  ['', false],
  ['www.example.com', false],
  ['http://', false],
  ['http://two words.example', false],
  ['http://example.com:port', false],
  ['javascript:alert(1)', false],
  ['JavaScript://example.com/%0Aalert(1)', false],
  ['data:text/html,<script>alert(1)</script>', false],
  ['vbscript:msgbox', false],
  ['java\tscript:alert(1)', false],
])('%j may be a redirect: %s', (url, isAllowed) => {
  expect(isRedirectUrl(url)).toBe(isAllowed);
});
