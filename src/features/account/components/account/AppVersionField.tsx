/*
 * Shows the app's version in an account row and turns it orange when an update is known. Three
 * independent queries feed one flag: the store's update info, a pending code push and a code push
 * on offer.
 */
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useTheme } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { accountUpdateInfoQuery } from '#/shared/other/appUpdate/accountUpdateInfoQuery';
import { codePushPendingUpdateQuery } from '#/shared/other/codePush/codePushMetadataQuery';
import { codePushRemoteUpdateAvailableQuery } from '#/shared/other/codePush/codePushState';
import { useAppVersion } from '#/shared/other/codePush/useAppVersion';
import { AccountField, type AccountFieldProps } from '../AccountField';

/**
 * Callers can't pass the version text or its colours, since those are worked out here.
 */
type AppVersionFieldProps = Pick<
  AccountFieldProps,
  'Icon' | 'onPress' | 'style' | 'testID' | 'text'
>;

/** The app's version, marked while there is a newer one. */
export function AppVersionField(props: AppVersionFieldProps) {
  const theme = useTheme();
  const version = useAppVersion().formatted;
  const { data: store } = useQuery(accountUpdateInfoQuery());
  const { data: pending } = useQuery(codePushPendingUpdateQuery());
  const { data: isOffered } = useQuery(codePushRemoteUpdateAvailableQuery());
  // One positive source is enough. While the queries have no data this is falsy, so the row starts
  // unmarked.
  const hasUpdate = store?.hasUpdate || Boolean(pending) || isOffered;
  // Without `onPress` the row leads nowhere, so its arrow is hidden.
  return (
    <AccountField
      {...props}
      additionalText={t('account.version', { version })}
      additionalTextStyle={hasUpdate && { color: theme.color.accentOrange }}
      isArrowIconHidden={!props.onPress}
      statusColor={hasUpdate ? 'accentOrange' : undefined}
    />
  );
}
