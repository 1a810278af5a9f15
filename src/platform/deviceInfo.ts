type DeviceInfo = {
  brand: string;
  model: string;
  /** Never changes for an installation: PINs depend on it. */
  systemName: string;
  systemVersion: string;
  isTablet: boolean;
};

/** What the browser tells of the phone it runs on. */
export function deviceInfo(): DeviceInfo {
  const { userAgent } = navigator;
  const [, systemVersion, model] = /Android ([\d.]+); ([^;)]+)/.exec(userAgent) ?? [];
  return {
    brand: /(SamsungBrowser|Firefox|Edg|OPR|Chrome)/.exec(userAgent)?.[1] ?? 'Browser',
    model: model?.trim() ?? 'Browser',
    systemName: 'Android',
    systemVersion: systemVersion ?? '0',
    isTablet: Math.min(window.screen.width, window.screen.height) >= 600,
  };
}
