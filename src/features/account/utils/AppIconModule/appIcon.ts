import { AppIconModule } from '#/platform/appIcon';
import { noop } from '#/shared/other/core/noop';

export function appIconGet(): Promise<string> {
  return AppIconModule.getIcon();
}

export function appIconChange(name: string): void {
  void AppIconModule.changeIcon(name).catch(noop);
}

/** The flag spares the user the phone's own question. */
export async function appIconResetToDefault(isWithoutModal = false): Promise<void> {
  const change = isWithoutModal ? AppIconModule.changeIconWithoutModal : AppIconModule.changeIcon;
  await change().catch(noop);
}
