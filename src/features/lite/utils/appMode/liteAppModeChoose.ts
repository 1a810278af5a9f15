import { subAccountIsSwitchedOrLoggedIn } from '#/features/account/core/subAccount/subAccountIsSwitched';
import { useUser } from '#/shared/api/core/session/useUser';
import { isLiteMode } from '#/shared/appMode/isLiteMode';
import { liteAppModeTabsPrepare } from '#/shared/appMode/liteAppModeSwitch';
import { LiteAppMode } from '#/shared/appMode/liteStore';
import { modalLazy, modalPresentWithHandle } from '#/shared/designSystem';
import { EnvRegionLiteMode } from '#/shared/env/core/EnvRegion';
import { envRegion } from '#/shared/env/utils/envRegion';

const animatedLoad = () => import('#/shared/appMode/liteAppModeSwitchAnimated');

const LiteAppModeSelectModal = modalLazy(async () => {
  const [{ LiteAppModeSelectModal: Select }] = await Promise.all([
    import('#/shared/appMode/LiteAppModeSelectModal'),
    // There by the time that it is wanted.
    animatedLoad(),
  ]);
  return Select;
});

/** A sub-account has the pro presentation only, and so has a region that offers no other. */
export function useLiteAppModeIsOffered(): boolean {
  const isSub = subAccountIsSwitchedOrLoggedIn(useUser().data);
  return envRegion().liteMode === EnvRegionLiteMode.Both && !isSub;
}

/** Lets the user pick a presentation and shows it. */
export async function liteAppModeChoose(): Promise<void> {
  liteAppModeTabsPrepare(isLiteMode() ? LiteAppMode.Pro : LiteAppMode.Lite);
  const modal = modalPresentWithHandle(LiteAppModeSelectModal);
  const modeTo = await modal.getResult();
  await modal.waitUntilDismissed();
  if (isLiteMode() === (modeTo === LiteAppMode.Lite)) return;
  await (await animatedLoad()).liteAppModeSwitchReported(modeTo, 'header');
}
