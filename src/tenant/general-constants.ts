/** Characters of a path, or an escape such as "%20". */
const inPath = String.raw`(?:[\w\-~!$+|.,=]|%[\da-f]{2})`;
const inName = String.raw`(?:[\w\-~!$+|.,*:]|%[\da-f]{2})`;
const inValue = String.raw`(?:[\w\-~!$+|.,*:=]|%[\da-f]{2})`;
const inFragment = String.raw`(?:[\w\-~!$|/.,*:;= ]|%[\da-f]{2})`;

const domains =
  'com|org|net|gov|mil|biz|info|mobi|name|aero|jobs|edu|co\\.uk|ac\\.uk|it|fr|tv|museum|asia|local|travel|[a-z]{2}';
const byte = String.raw`(?:25[0-5]|2[0-4]\d|[01]?\d{1,2})`;
const parameter = `${inName}${inValue}*`;

const afterScheme = [
  String.raw`(?:\w+:\w+@)?`,
  String.raw`(?:(?:[\w\-{}]+\.)+(?:${domains})|(?:${byte}\.){3}${byte})`,
  String.raw`(?::\d{1,5})?`,
  String.raw`(?:(?:/${inPath}*)+|[?#])?`,
  String.raw`(?:\?${parameter}(?:&${parameter})*)*`,
  `(?:#${inFragment}*)?`,
].join('');

export const GeneralConstants = {
  /** Says of a request that nobody is told of its failures: they are reported to the usage metrics alone. */
  ignoreErrors: { all: 'ALL' },
  validators: {
    integerTemplate: /^[0-9]{1,7}$/,
    urlTemplate: new RegExp(`^https?://${afterScheme}$`, 'i'),
    /** An address that may go without "http://". */
    domainTemplate: new RegExp(`^(?:https?://)?${afterScheme}$`, 'i'),
  },
} as const;
