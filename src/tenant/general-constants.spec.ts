import { GeneralConstants } from './general-constants';

const { domainTemplate, integerTemplate, urlTemplate } = GeneralConstants.validators;

it.each([
  ['http://example.com', true, true],
  ['HTTPS://me:secret@portal.example.co.uk:8443/a/b%20c//?x=1&y&z==#top', true, true],
  ['http://10.0.255.1:80/', true, true],
  ['example.com', false, true],
  ['10.0.0.1:80', false, true],
  ['http://10.0.256.1', false, false],
  ['http://example.travels', false, false],
  ['http://example.com/a b', false, false],
  ['ftp://example.com', false, false],
  [`http://example.com${'/a'.repeat(5000)} `, false, false],
])('%.40s is an address: %s, or with its scheme left out: %s', (text, isUrl, isDomain) => {
  expect([urlTemplate.test(text), domainTemplate.test(text)]).toEqual([isUrl, isDomain]);
});

it('a whole number has up to seven digits', () => {
  const texts = ['0', '1234567', '', '12345678', '-1', ' 1'];
  expect(texts.filter((text) => integerTemplate.test(text))).toEqual(['0', '1234567']);
});
