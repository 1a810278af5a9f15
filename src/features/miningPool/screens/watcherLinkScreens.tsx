/*
 * Shows how to connect a pool account along with its watcher links, and holds the form that
 * creates or edits one link. Both exported screens take accountName from the route and draw inside
 * MiningPoolOwned. WatcherLinks loads the links and their limit, and LinkCell offers copy, edit
 * and delete. Editing passes only a linkId through the route, and LinkForm finds the link again in
 * the same query; without a linkId the form creates. Deleting and saving share linkAction, which
 * names the function that reloads the links.
 */
import Copy from 'lucide-react-native/icons/copy';
import Pencil from 'lucide-react-native/icons/pencil';
import Trash from 'lucide-react-native/icons/trash';
import { View } from 'react-native';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import {
  MiningPoolWatcherLinkPeriod,
  MiningPoolWatcherLinkPermission,
} from '#/shared/api/core/enums/miningPoolEnums';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  type Action,
  ButtonDelete,
  ButtonIcon,
  ButtonPlainSecondary,
  ButtonSecondary,
  ButtonSimple,
  Card,
  clipboardWrite,
  FormFieldInputSimple,
  FormSubmitButton,
  type IconDrawing,
  LoadAbsent,
  ModalConfirm,
  type ModalProps,
  modalPresent,
  ResultError,
  ResultSimple,
  ResultWarning,
  Row,
  RowToggle,
  Screen,
  SPACE,
  TabRadio,
  TabSimple,
  Text,
  useForm,
  useFormField,
} from '#/shared/designSystem';
import { envServer } from '#/shared/env/utils/envServer';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { noop } from '#/shared/other/core/noop';
import { dateFromSeconds } from '#/shared/time/date';
import { dateFormat } from '#/shared/time/dateFormat';
import {
  MiningPoolAccountConnectButton,
  MiningPoolConnectQuestions,
  MiningPoolConnectStepper,
} from '../components/connecting';
import {
  MiningPoolAbsent,
  MiningPoolNotFound,
  MiningPoolOwned,
  useMiningPoolHeader,
} from '../components/MiningPoolAccess';
import {
  MiningPoolCountHeader,
  MiningPoolDashboardSection,
  miningPoolNoticePresent,
  PoolLine,
} from '../components/poolPieces';
import { miningPoolSettingsQuery, useMiningPoolAccounts } from '../core/api/miningPoolAccounts';
import type { MiningPoolBy } from '../core/api/miningPoolRequest';
import {
  type MiningPoolWatcherLink,
  miningPoolLinkCanExpire,
  miningPoolLinkCreateMutation,
  miningPoolLinkDeleteMutation,
  miningPoolLinksQuery,
  miningPoolLinksReload,
  miningPoolLinkUpdateMutation,
} from '../core/api/miningPoolWatcherLinks';
import { miningPoolCaptureWatcherLinkLimitReached } from '../utils/miningPoolCapture';

/**
 * The enum's order is the reference: the toggles are drawn in it, a new link starts with all of
 * it, and onSubmit filters it, so permissions leave in this order however they were tapped.
 */
const PERMISSIONS = Object.values(MiningPoolWatcherLinkPermission);
const NAME_LENGTH_MAX = 40;

/**
 * A function and not a constant, so t() runs when the dialog or form renders. At module load the
 * text would be fixed once for good.
 */
const linkAction = (): Action => ({
  reload: miningPoolLinksReload,
  whereToLook: t('miningPool.whereToLook'),
});

/**
 * The clock is read at render, so a link that runs out while on screen changes its text only at
 * the next render. An end equal to the present moment already counts as expired, because the
 * comparison is strict.
 */
function expiryText(link: MiningPoolWatcherLink): string {
  if (!miningPoolLinkCanExpire(link)) return t('miningPool.link.period.always');
  // validTo is in seconds, while a JavaScript Date counts milliseconds. Read without the
  // conversion, 1700000000 would land about 20 days after the epoch and the link would look
  // expired.
  const end = dateFromSeconds(link.validTo);
  return t(end.getTime() > Date.now() ? 'miningPool.link.until' : 'miningPool.link.expired', {
    date: dateFormat(end),
  });
}

type Own = { accountName: string; link: MiningPoolWatcherLink };

function LinkDeleteModal({ onReject, onResolve, payload: { accountName, link } }: ModalProps<Own>) {
  // The modal resolves only after the deletion has succeeded. A failure stays in the promise
  // returned to ModalConfirm, which also gets linkAction.
  const remove = () =>
    mutationExecute(miningPoolLinkDeleteMutation(), { accountName, linkId: link.externalId }).then(
      () => onResolve(),
    );
  return (
    <ModalConfirm
      action={linkAction()}
      Button={ButtonDelete}
      confirmText={t('miningPool.delete')}
      onClose={onReject}
      onConfirm={remove}
      testID="MiningPoolLinkDeleteModal"
    >
      <ResultSimple
        Result={ResultWarning}
        size="l"
        text={t('miningPool.link.delete.text')}
        title={t('miningPool.link.delete.title', { name: link.name })}
      />
    </ModalConfirm>
  );
}

function LinkCell(own: Own) {
  const navigation = useNavigation();
  // The props have the exact shape of LinkDeleteModal's payload, so they are kept whole in `own`
  // and passed on unchanged.
  const { accountName, link } = own;
  // The copied address leads to the web frontend of the current server environment, not to a route
  // in the app. It carries externalId, the same id that edit and delete use.
  const address =
    envServer().frontend + fillPath('/mining-pool/watcher-link/:id', { id: link.externalId });
  // `name` picks the translation and the test id, so a further action needs its own
  // miningPool.link.action text. The link's name goes into the label, which lets a screen reader
  // tell the same button on two cards apart.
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
  // Closing the delete dialog rejects through onReject. The catch with noop absorbs that ordinary
  // outcome, which would otherwise surface as an unhandled rejection.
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
        {button('delete', Trash, () => modalPresent(LinkDeleteModal, own).catch(noop))}
      </PoolLine>
      <Text variant="body-s">
        {link.permissions.map((each) => t(`miningPool.link.permission.${each}`)).join(', ')}
      </Text>
      <Text color="textHint" variant="body-s">
        {expiryText(link)}
      </Text>
    </Card>
  );
}

function WatcherLinks({ accountName }: { accountName: string }) {
  const navigation = useNavigation();
  const links = useQuery(miningPoolLinksQuery({ accountName }));
  // Only the limit is read from the settings, so a failed settings request doesn't hide the links;
  // it just leaves the count unknown.
  const max = useQuery(miningPoolSettingsQuery()).data?.watcherLinksLimit;
  // Truthy only when both numbers are known. An empty list still counts, as [] is truthy, and
  // comparing with undefined lets a limit of 0 through, where a plain truth test would treat it as
  // unknown.
  const counts = links.data && max !== undefined && { count: links.data.length, max };
  const create = () => {
    // An unknown count doesn't block: the form opens anyway. With 4 links of 5, 4 < 5 opens it
    // too; with 5 of 5 the limit notice appears instead, filled from the same counts as the badge.
    if (!counts || counts.count < counts.max)
      return navigation.navigate('MiningPoolLinkCreate', { accountName });
    miningPoolCaptureWatcherLinkLimitReached();
    miningPoolNoticePresent('linkLimit', ResultError, counts);
  };
  // An empty list maps to [], which ?? keeps, so no rows and no placeholder are drawn. LoadAbsent
  // appears only while the data itself is missing.
  return (
    <View style={{ gap: SPACE.s }}>
      <MiningPoolCountHeader
        badge={counts ? t('miningPool.accountDetails.link.count', counts) : '—'}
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

/**
 * onChange receives the whole new selection, not the option that changed. `error` is only tested
 * for presence; its own text isn't shown.
 */
type TogglesProps = {
  error: unknown;
  labelOf: (option: string) => string;
  onChange: (value: string[]) => void;
  options: string[];
  title: string;
  value: string[];
};

/**
 * The new selection is made by filtering `options`, so it keeps their order and drops values no
 * longer offered. With options A, B, C and value [C, A], turning B on gives [A, B, C]; with value
 * [A, X] it gives [A, B]. The message needs an error and an empty selection together, so it goes
 * at the first choice even if the form still holds the error.
 */
function Toggles({ error, labelOf, onChange, options, title, value }: TogglesProps) {
  return (
    <View style={{ gap: SPACE.s }}>
      <Text>{title}</Text>
      <Row.Container>
        {options.map((option) => (
          <RowToggle
            key={option}
            onValueChange={(isOn) =>
              onChange(options.filter((each) => (each === option ? isOn : value.includes(each))))
            }
            testID={`Toggle/${option}`}
            title={labelOf(option)}
            value={value.includes(option)}
          />
        ))}
      </Row.Container>
      {!!error && value.length === 0 && (
        <Text accessibilityRole="alert" color="conditionError" variant="body-s">
          {t('miningPool.link.chooseOne')}
        </Text>
      )}
    </View>
  );
}

function MiningPoolLinkCreateScreenContent({
  accountName,
  accounts,
  link,
}: {
  accountName: string;
  accounts: string[];
  link?: MiningPoolWatcherLink;
}) {
  const navigation = useNavigation();
  // A new link starts with the current account, all permissions and seven days, so a name is the
  // one thing the reader must add. An edit starts from the link's own values.
  const form = useForm({
    defaultValues: {
      accountNames: link?.accountNames ?? [accountName],
      name: link?.name ?? '',
      permissions: (link?.permissions ?? PERMISSIONS) as string[],
      // An edit keeps the expiry unless a period is chosen.
      validFor: (link ? '' : MiningPoolWatcherLinkPeriod.SevenDays) as
        | MiningPoolWatcherLinkPeriod
        | '',
    },
    validators: {
      // One test serves text and lists, since String([]) is '' and String(['a', 'b']) is 'a,b'. A
      // name made of spaces trims to '' and counts as missing. Undefined tells the form that
      // nothing is wrong.
      onSubmit: ({ value }) => {
        const missing = (['accountNames', 'name', 'permissions'] as const).filter(
          (name) => String(value[name]).trim() === '',
        );
        return missing.length > 0
          ? { fields: Object.fromEntries(missing.map((name) => [name, t('validation.required')])) }
          : undefined;
      },
    },
    onSubmit: ({ value }) => {
      // The name is trimmed as in the validator, so what is saved is what was checked. An empty
      // validFor becomes undefined, and the request then names no new period.
      const fields = {
        accountName,
        accountNames: value.accountNames,
        name: value.name.trim(),
        permissions: PERMISSIONS.filter((each) => value.permissions.includes(each)),
        validFor: value.validFor || undefined,
      };
      // Both mutations take the same fields, and an update adds the id of the loaded link. The
      // presence of `link` alone decides which of them runs.
      return link
        ? mutationExecute(miningPoolLinkUpdateMutation(), { ...fields, linkId: link.externalId })
        : mutationExecute(miningPoolLinkCreateMutation(), fields);
    },
    action: { ...linkAction(), onDone: navigation.goBack, onUnknown: navigation.goBack },
  });
  // Toggles and tabs take plain values and handlers, unlike the name input, which takes the form
  // itself, so these hooks connect them. Each name must be a key of defaultValues.
  const names = useFormField({ form, name: 'accountNames' });
  const permissions = useFormField({ form, name: 'permissions' });
  const period = useFormField({ form, name: 'validFor' });
  // Account names are shown as they are, hence String for labelOf, while permissions are
  // translated. The present expiry appears only in an edit and only until a period is picked, as
  // that choice would replace it.
  return (
    <Screen testID="MiningPoolLinkCreate">
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }}>
        <FormFieldInputSimple
          form={form}
          label={t('miningPool.link.name')}
          maxLength={NAME_LENGTH_MAX}
          name="name"
          size="l"
          testID="LinkName"
        />
        <Toggles
          error={names.errors[0]}
          labelOf={String}
          onChange={names.handleChange}
          options={accounts}
          title={t('miningPool.accounts.title')}
          value={names.value}
        />
        <Toggles
          error={permissions.errors[0]}
          labelOf={(each) => t(`miningPool.link.permission.${each}`)}
          onChange={permissions.handleChange}
          options={PERMISSIONS}
          title={t('miningPool.link.shows')}
          value={permissions.value}
        />
        <View style={{ gap: SPACE.s }}>
          <Text>{t('miningPool.link.validFor')}</Text>
          <TabRadio.Container
            onValueChange={period.handleChange}
            selectedValue={period.value}
            shouldStretchHorizontal
            size="m"
          >
            {Object.values(MiningPoolWatcherLinkPeriod).map((each) => (
              <TabSimple
                key={each}
                Tab={TabRadio}
                title={t(`miningPool.link.period.${each}`)}
                value={each}
              />
            ))}
          </TabRadio.Container>
          {link && !period.value && (
            <Text color="textHint" variant="body-s">
              {expiryText(link)}
            </Text>
          )}
        </View>
      </Screen.Content>
      <Screen.ButtonContainer>
        <FormSubmitButton
          form={form}
          testID="Submit"
          text={t(link ? 'global.action.save' : 'miningPool.account.createLink')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

function LinkForm({ accountName, linkId }: MiningPoolBy) {
  // The accounts aren't waited for. Until they arrive there are no account toggles, though the
  // form already holds its default selection.
  const accounts = useMiningPoolAccounts().data?.map(({ name }) => name) ?? [];
  const links = useQuery(miningPoolLinksQuery({ accountName }));
  // The form takes its defaults from `link`, so it must not mount before the links are known; an
  // edit would otherwise open with the values of a new link.
  if (!links.data) return <MiningPoolAbsent queries={[links]} />;
  const link = links.data.find(({ externalId }) => externalId === linkId);
  // A linkId without a match, such as that of a link deleted meanwhile, has to stop here. Let
  // through, it would leave `link` undefined and the form would create a new link instead.
  if (linkId && !link) return <MiningPoolNotFound name="link.notFound" />;
  return (
    <MiningPoolLinkCreateScreenContent accountName={accountName} accounts={accounts} link={link} />
  );
}

export function MiningPoolLinkCreateScreen() {
  const { params } = useRoute<'MiningPoolLinkCreate'>();
  // The title rests on the same linkId that LinkForm goes by, so heading and mode agree.
  useMiningPoolHeader(params.linkId ? 'miningPool.linkEdit.title' : 'miningPool.linkCreate.title');
  return (
    <MiningPoolOwned accountName={params.accountName}>
      {() => <LinkForm {...params} />}
    </MiningPoolOwned>
  );
}
