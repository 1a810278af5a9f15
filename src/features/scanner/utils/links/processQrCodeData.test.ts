/*
 * Pins down how scanned texts are sorted into kinds and which part of them becomes the value, and
 * how a raw query is split. Several texts fit two kinds on purpose, so that they fail when the
 * order of the markers changes.
 */
import { extractQueryParams } from './extractQueryParams';
import { processQrCodeData } from './processQrCodeData';

test.each([
  ['https://korvex.com/auth/login?qr=kx_login_7&referral=x', 'authorization', 'kx_login_7'],
  ['kx_login_7', 'authorization', 'kx_login_7'],
  ['https://korvex.com/quicksend/chat?nickname=ada', 'quicksend', 'ada'],
  ['https://korvex.com/quicksend/chat?nickname=&referral=x', undefined, undefined],
  ['https://korvex.com/referral/ABC?x=/a/', 'referral', 'https://korvex.com/referral/ABC?x=/a/'],
  ['https://korvex.com/a/XYZ', 'a', 'https://korvex.com/a/XYZ'],
  ['https://korvex.com/m/summer?kxcode=1-2', 'marketing', '1-2'],
  ['https://korvex.com/m/summer', 'marketing', ''],
  ['korvex://express-withdraw?token=t', 'express-withdraw', 'korvex://express-withdraw?token=t'],
  // The closing letter is taken from the last group.
  ['Code: KX7-12ab-34cd-56ef-78fa!', 'codes', 'KX7-12ab-34cd-56ef-78fa'],
  ['KX7-12ab-34cd-56ef', undefined, undefined],
  ['KX7-12ab-34cd-56ef-789', undefined, undefined],
  ['http://[broken', undefined, undefined],
])('%s is a code of the kind %s', (text, codeType, value) => {
  // For rows without a kind the expectation is plain `undefined`, not an object with empty fields.
  expect(processQrCodeData(text)).toEqual(codeType && { codeType, value });
});

test('a query is read as it is written, and not at all when it is broken', () => {
  // The text ends at the second question mark, `b` keeps what stands before its second equals
  // sign, and the later `a` wins over `%20`.
  expect(extractQueryParams('x?a=%20&b=1=2&a=3?c=4')).toEqual({ a: '3', b: '1' });
  expect(extractQueryParams('x?a=1&b')).toEqual({});
  expect(extractQueryParams('x')).toEqual({});
});
