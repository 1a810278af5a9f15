/*
 * Shows one account of the user: how to connect to it, its watcher links, and the steps for each
 * payout kind. The links come from a query by account name and can be copied, edited or deleted in
 * their cells. Deleting goes through a modal whose mutation also updates the cached list, so the
 * cell and the count follow without any state here. Creating a link is held back once the known
 * limit is reached.
 */
import Copy from 'lucide-react-native/icons/copy';
import Pencil from 'lucide-react-native/icons/pencil';
import Trash from 'lucide-react-native/icons/trash';
import { View } from 'react-native';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonDelete,
  ButtonIcon,
  ButtonPlainSecondary,
  ButtonSecondary,
  ButtonSimple,
  Card,
  clipboardWrite,
  type IconDrawing,
  LoadAbsent,
  ModalConfirmResult,
  type ModalProps,
  modalPresent,
  ResultError,
  Screen,
  SPACE,
  Text,
} from '#/shared/designSystem';
import { envServer } from '#/shared/env/utils/envServer';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import {
  MiningPoolAccountConnectButton,
  MiningPoolConnectQuestions,
  MiningPoolConnectStepper,
} from '../components/connecting';
import { MiningPoolOwned, useMiningPoolHeader } from '../components/MiningPoolAccess';
import {
  MiningPoolCountHeader,
  MiningPoolDashboardSection,
  miningPoolNoticePresent,
  PoolLine,
} from '../components/MiningPoolDashboardSection';
import { miningPoolLinkExpiry } from '../components/watcherLinks';
import { miningPoolSettingsQuery } from '../core/api/miningPoolAccounts';
import {
  type MiningPoolWatcherLink,
  miningPoolLinkDeleteMutation,
  miningPoolLinksQuery,
} from '../core/api/miningPoolWatcherLinks';
import { miningPoolCaptureWatcherLinkLimitReached } from '../utils/miningPoolCapture';

type Own = { accountName: string; link: MiningPoolWatcherLink };

/**
 * Asks before a link is deleted. It gets the account name along with the link, because the path of
 * the request needs both.
 */
function LinkDeleteModal({ onReject, onResolve, payload: { accountName, link } }: ModalProps<Own>) {
  // The modal resolves only after the deletion has succeeded. The promise is returned, so
  // `ModalConfirmResult` can follow the outcome.
  const remove = () =>
    mutationExecute(miningPoolLinkDeleteMutation(), { accountName, linkId: link.externalId }).then(
      () => onResolve(),
    );
  return (
    <ModalConfirmResult
      action={{ whereToLook: t('miningPool.whereToLook') }}
      Button={ButtonDelete}
      confirmText={t('miningPool.delete')}
      onClose={onReject}
      onConfirm={remove}
      testID="MiningPoolLinkDeleteModal"
      text={t('miningPool.link.delete.text')}
      title={t('miningPool.link.delete.title', { name: link.name })}
    />
  );
}

function LinkCell(own: Own) {
  const navigation = useNavigation();
  const { accountName, link } = own;
  // The web address under which the link opens, built from the frontend of the current
  // environment. As the id in it is all a viewer needs, it is copied as sensitive below.
  const address =
    envServer().frontend + fillPath('/mining-pool/watcher-link/:id', { id: link.externalId });
  // `name` chooses both the label and the test id: 'copy' gives 'miningPool.link.action.copy' and
  // 'Link/copy'. The label includes the link's name, so that a screen reader can tell the same
  // buttons of different cells apart.
  const button = (
    name: 'copy' | 'delete' | 'edit',
    Picture: IconDrawing,
    onPress: () => unknown,
  ) => (
    <ButtonIcon
      accessibilityLabel={t(`miningPool.link.action.${name}`, { name: link.name })}
      Button={ButtonPlainSecondary}
      Icon={Picture}
      onPress={onPress}
      size="xs"
      testID={`Link/${name}`}
    />
  );
  return (
    <Card style={{ gap: SPACE.xxs }} testID={`WatcherLink/${link.name}`}>
      <PoolLine style={{ gap: 20 }}>
        <Text color="textHead" font="InterMedium" style={{ flex: 1 }}>
          {link.name}
        </Text>
        {button('copy', Copy, () => clipboardWrite(address, { isSensitive: true }))}
        {button('edit', Pencil, () =>
          navigation.navigate('MiningPoolLinkCreate', { accountName, linkId: link.externalId }),
        )}
        {button('delete', Trash, () => modalPresent(LinkDeleteModal, own))}
      </PoolLine>
      <Text variant="body-s">
        {link.permissions.map((each) => t(`miningPool.link.permission.${each}`)).join(', ')}
      </Text>
      <Text color="textHint" variant="body-s">
        {miningPoolLinkExpiry(link)}
      </Text>
    </Card>
  );
}

function WatcherLinks({ accountName }: { accountName: string }) {
  const navigation = useNavigation();
  const links = useQuery(miningPoolLinksQuery({ accountName }));
  // Undefined until the settings have arrived.
  const max = useQuery(miningPoolSettingsQuery()).data?.watcherLinksLimit;
  // Set only when both the list and the limit are known. An empty list is truthy and counts as 0,
  // and the comparison with null lets a limit of 0 count as known.
  const counts = links.data && max != null && { count: links.data.length, max };
  // With a limit of 5, four links still open the form and five bring up the notice instead. While
  // the counts are unknown the form opens, so slow or failed settings don't block the button.
  const create = () => {
    if (!counts || counts.count < counts.max)
      return navigation.navigate('MiningPoolLinkCreate', { accountName });
    miningPoolCaptureWatcherLinkLimitReached();
    miningPoolNoticePresent('linkLimit', ResultError, counts);
  };
  // `LoadAbsent` stands in just while there is no data. An account without links has an empty
  // array, which shows no cells and no placeholder.
  return (
    <View style={{ gap: SPACE.s }}>
      <MiningPoolCountHeader
        badge={counts ? t('miningPool.accountDetails.link.count', counts) : FORMAT_MISSING}
        title={t('miningPool.accountDetails.link.title')}
      />
      <Text>{t('miningPool.link.about')}</Text>
      {links.data?.map((link) => (
        <LinkCell accountName={accountName} key={link.externalId} link={link} />
      )) ?? <LoadAbsent height={96} query={links} title={t('miningPool.failed')} />}
      <ButtonSimple
        Button={ButtonSecondary}
        onPress={create}
        size="l"
        testID="CreateLink"
        text={t('miningPool.account.createLink')}
      />
    </View>
  );
}

/**
 * The content is rendered through `MiningPoolOwned`, which hands over the account for the name in
 * the route. The parts below it take their account from there, not from the route.
 */
export function MiningPoolAccountInfoScreen() {
  const { accountName } = useRoute<'MiningPoolAccountInfo'>().params;
  useMiningPoolHeader('miningPool.account.title');
  return (
    <MiningPoolOwned accountName={accountName}>
      {(account) => (
        <Screen testID="MiningPoolAccountInfo">
          <Screen.Content contentContainerStyle={{ gap: SPACE.xl }} withRefresh>
            <MiningPoolAccountConnectButton account={account} />
            <WatcherLinks accountName={account.name} />
            <MiningPoolDashboardSection title={t('miningPool.overview.fppsSteps.title')}>
              <MiningPoolConnectStepper kind="fppsSteps" />
            </MiningPoolDashboardSection>
            <MiningPoolDashboardSection title={t('miningPool.account.header.solo.title')}>
              <MiningPoolConnectStepper kind="soloSteps" />
            </MiningPoolDashboardSection>
            <MiningPoolConnectQuestions />
          </Screen.Content>
        </Screen>
      )}
    </MiningPoolOwned>
  );
}
