/*
 * Reads browser and system names out of six user agents. Several carry marks of more than one.
 */
import { userAgentDescribe } from './userAgentDescribe';

const CHROMIUM = 'AppleWebKit/537.36 (KHTML, like Gecko) Chrome/126.0.0.0';

// The Android rows also say Linux and the iPhone row Mac OS, so they fail when the general mark
// wins.
test.each([
  [`Mozilla/5.0 (Linux; Android 14; Pixel 8) ${CHROMIUM} Mobile Safari/537.36`, 'Chrome, Android'],
  [`Mozilla/5.0 (Linux; Android 14) SamsungBrowser/25.0 ${CHROMIUM}`, 'Samsung Internet, Android'],
  [`Mozilla/5.0 (Windows NT 10.0) ${CHROMIUM} Safari/537.36 Edg/126.0.0.0`, 'Edge, Windows'],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X 14) Version/17.4 Safari/605.1.15', 'Safari, macOS'],
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 17 like Mac OS X) CriOS/126.0 Safari/604.1', 'Chrome, iOS'],
  ['curl/8.5.0', undefined],
])('%s is %s', (userAgent, name) => {
  expect(userAgentDescribe(userAgent)).toBe(name);
});
