// Browsers name others whose pages they want to be taken for, so the most particular come first.
const BROWSERS: [mark: RegExp, name: string][] = [
  [/\bEdgA?\//, 'Edge'],
  [/\bOPR\//, 'Opera'],
  [/\bSamsungBrowser\//, 'Samsung Internet'],
  [/\b(Firefox|FxiOS)\//, 'Firefox'],
  [/\b(Chrome|CriOS)\//, 'Chrome'],
  [/\bSafari\//, 'Safari'],
];

const SYSTEMS: [mark: RegExp, name: string][] = [
  [/\bAndroid\b/, 'Android'],
  [/\b(iPhone|iPad)\b/, 'iOS'],
  [/\bWindows\b/, 'Windows'],
  [/\bMac OS\b/, 'macOS'],
  [/\bCrOS\b/, 'ChromeOS'],
  [/\bLinux\b/, 'Linux'],
];

/** The names of a device's browser and system: "Chrome, Android"; nothing when none is known. */
export function userAgentDescribe(userAgent: string | null | undefined): string | undefined {
  const names = [BROWSERS, SYSTEMS].map(
    (table) => table.find(([mark]) => mark.test(userAgent ?? ''))?.[1],
  );
  return names.filter(Boolean).join(', ') || undefined;
}
