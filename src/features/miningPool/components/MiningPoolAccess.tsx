// One rule of who may see an account, for every screen that shows one.

import { type ComponentProps, type ReactNode, useEffect, useState } from 'react';
import type { MiningPoolWatcherLinkPermission } from '#/shared/api/core/enums/miningPoolEnums';
import { isApiError } from '#/shared/api/core/error/apiError';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ResultSimple,
  Screen,
  ScreenStateAbsent,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
  ScreenStateNotAvailable,
  ScreenStateNotFound,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { Routes } from '#/shared/navigation/core/routes';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { useNavigationRouteConsume } from '#/shared/navigation/utils/useNavigationRouteConsume';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { type MiningPoolAccount, useMiningPoolAccounts } from '../core/api/miningPoolAccounts';
import { LIVE, type MiningPoolBy } from '../core/api/miningPoolRequest';
import {
  type MiningPoolWatcherLink,
  miningPoolLinkHasAccount,
  miningPoolLinkHasPermission,
  miningPoolLinkInfoQuery,
} from '../core/api/miningPoolWatcherLinks';

type MiningPoolParams = { accountName?: string; linkId?: string };

/** `account` is the owner's; a watcher has the `link`. */
export type MiningPoolView = {
  by: MiningPoolBy;
  account?: MiningPoolAccount;
  link?: MiningPoolWatcherLink;
};

/** The parameters that the screen was last given. Each new set replaces the former one whole. */
export function useNavigationRouteConsumed<
  Name extends 'MiningPoolDashboard' | 'MiningPoolRewards' | 'MiningPoolWorkers',
>(): Routes[Name] {
  const route = useRoute<Name>();
  const params = route.params as Routes[Name];
  const [taken, setTaken] = useState(params);
  useNavigationRouteConsume(route, () => setTaken(params));
  return params ?? taken;
}

export function useMiningPoolHeader(titleKey: string, headerRight?: () => ReactNode): void {
  useNavigationOptions(useNavigation(), { headerRight, headerTitle: t(titleKey) });
}

/** Stands for a screen whose data isn't there yet. */
export function MiningPoolAbsent({
  queries,
}: Pick<ComponentProps<typeof ScreenStateAbsent>, 'queries'>) {
  return <ScreenStateAbsent queries={queries} title={t('miningPool.failed')} />;
}

export function MiningPoolNotFound({
  name,
}: {
  name: 'account.state.notFound' | 'link.notAllowed' | 'link.notFound' | 'worker.notFound';
}) {
  return (
    <ScreenStateNotFound
      text={t(`miningPool.${name}.text`)}
      title={t(`miningPool.${name}.title`)}
    />
  );
}

export function MiningPoolNoAccounts() {
  return (
    <ResultSimple
      text={t('miningPool.accounts.empty.text')}
      title={t('miningPool.accounts.empty.title')}
    />
  );
}

export function miningPoolErrorIsAbsence(error: unknown): boolean {
  return isApiError(error) && [403, 404].includes(error.data.status);
}

/** Shows its screen while the pool is offered and, unless it is for guests too, to a user. */
export function MiningPoolGate({
  children,
  isPublic,
}: {
  children: ReactNode;
  isPublic?: boolean;
}) {
  const isLoggedIn = useIsLoggedIn();
  if (featureIsDisabled(useAppFeatures().miningPool))
    return <ScreenStateNotAvailable feature="miningPool" />;
  if (isLoggedIn || isPublic) return children;
  return (
    <ScreenStateNotAuthorized
      text={t('miningPool.state.auth.text')}
      title={t('miningPool.state.auth.title')}
    />
  );
}

type AccessProps = MiningPoolParams & {
  children: (view: MiningPoolView) => ReactNode;
  /** What a link must allow. */
  permission?: MiningPoolWatcherLinkPermission;
};

function WatcherAccess({
  accountName,
  children,
  linkId,
  permission,
}: AccessProps & { linkId: string }) {
  // It is asked again and again: a link that ends takes its data off the screen.
  const info = useQuery(miningPoolLinkInfoQuery({ linkId }), LIVE);
  const link = info.data;
  if (miningPoolErrorIsAbsence(info.error)) return <MiningPoolNotFound name="link.notFound" />;
  if (!link) return <MiningPoolAbsent queries={[info]} />;
  const name = accountName || link.accountNames[0];
  const isAllowed = !permission || miningPoolLinkHasPermission(link, permission);
  // Its accounts may have been deleted since.
  if (isAllowed && link.accountNames.length === 0)
    return (
      <Screen testID="MiningPoolAccounts">
        <Screen.Content withRefresh>
          <MiningPoolNoAccounts />
        </Screen.Content>
      </Screen>
    );
  if (!name || !isAllowed || !miningPoolLinkHasAccount(link, name))
    return <MiningPoolNotFound name="link.notAllowed" />;
  return children({ by: { accountName: name, linkId }, link });
}

function ToLanding() {
  const navigation = useNavigation();
  useEffect(() => navigation.replace('MiningPoolLanding'), [navigation]);
  return <ScreenStateLoading />;
}

function OwnerAccess({ accountName, children }: AccessProps) {
  const accounts = useMiningPoolAccounts();
  if (!accounts.data) return <MiningPoolAbsent queries={[accounts]} />;
  const account = accounts.data.find(({ name }) => !accountName || name === accountName);
  if (account) return children({ account, by: { accountName: account.name } });
  return accountName ? <MiningPoolNotFound name="account.state.notFound" /> : <ToLanding />;
}

/** Without a name it takes the first account. Nothing of one account stays for the next. */
export function MiningPoolAccess({ linkId, ...props }: AccessProps) {
  return (
    <MiningPoolGate isPublic={!!linkId} key={`${linkId}/${props.accountName}`}>
      {linkId ? <WatcherAccess {...props} linkId={linkId} /> : <OwnerAccess {...props} />}
    </MiningPoolGate>
  );
}

/** For the screens that only an account's owner has. */
export function MiningPoolOwned({
  accountName,
  children,
}: {
  accountName: string;
  children: (account: MiningPoolAccount) => ReactNode;
}) {
  return (
    <MiningPoolAccess accountName={accountName}>
      {({ account }) => account && children(account)}
    </MiningPoolAccess>
  );
}
