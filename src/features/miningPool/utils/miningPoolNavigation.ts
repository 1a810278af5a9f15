import { CommonActions } from '@react-navigation/native';
import { modalLazy, modalPresent } from '#/shared/designSystem';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';

const CreateModal = modalLazy(() =>
  import('../components/accountModals').then((m) => m.MiningPoolAccountCreateModal),
);

/** Leaves all of the pool's screens, for the dashboard of an account if one is named. */
export function miningPoolReset(navigation: StackNavigation, accountName?: string): void {
  navigation.dispatch((state) => {
    const outside = state.routes.filter(({ name }) => !name.startsWith('MiningPool'));
    const dashboard = {
      key: `MiningPoolDashboard-${accountName}`,
      name: 'MiningPoolDashboard',
      params: { accountName },
    };
    const routes = accountName ? [...outside, dashboard] : outside;
    return CommonActions.reset({ ...state, index: routes.length - 1, routes });
  });
}

/** A new account opens its dashboard. */
export async function miningPoolAccountCreate(navigation: StackNavigation, referralCode?: string) {
  await modalPresent(CreateModal, { referralCode }).then((name) =>
    miningPoolReset(navigation, name),
  );
}
