/*
 * Creates a watcher link or edits an existing one with a single form. LinkForm first settles which
 * of the two it is, by looking up the route's linkId among the account's links, and only then
 * mounts the form, so the start values are known from the first render. From there the presence of
 * link decides the start values, the mutation and the button text. Account names and permissions
 * are lists edited through Toggles, and the validator refuses either of them when empty.
 */
import { View } from 'react-native';
import { FAULT } from '#/platform/faultReveal';
import {
  MiningPoolWatcherLinkPeriod,
  MiningPoolWatcherLinkPermission,
} from '#/shared/api/core/enums/miningPoolEnums';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { recordRead } from '#/shared/api/core/query/recordRead';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  FormFieldInputSimple,
  FormSubmitButton,
  Row,
  RowToggle,
  Screen,
  SPACE,
  TabRadio,
  TabsSimple,
  Text,
  useForm,
  useFormField,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import {
  MiningPoolAbsent,
  MiningPoolNotFound,
  MiningPoolOwned,
  useMiningPoolHeader,
} from '../components/MiningPoolAccess';
import { miningPoolLinkExpiry } from '../components/watcherLinks';
import { useMiningPoolAccounts } from '../core/api/miningPoolAccounts';
import type { MiningPoolBy } from '../core/api/miningPoolRequest';
import {
  type MiningPoolWatcherLink,
  miningPoolLinkCreateMutation,
  miningPoolLinksQuery,
  miningPoolLinkUpdateMutation,
} from '../core/api/miningPoolWatcherLinks';

/**
 * The order of the enum's values is also the order of the toggles and of the permissions that are
 * sent. A new link starts with all of them switched on.
 */
const PERMISSIONS = Object.values(MiningPoolWatcherLinkPermission);
const NAME_LENGTH_MAX = 40;

type TogglesProps = {
  error: unknown;
  labelOf: (option: string) => string;
  onChange: (value: string[]) => void;
  options: string[];
  title: string;
  value: string[];
};

/**
 * The new list is made by filtering options, not by adding to value, so it keeps the order of
 * options and has no duplicates. With options a, b, c and value c, switching a on gives a, c. A
 * chosen entry that isn't among the options drops out at the first change. The error also requires
 * an empty list, so it disappears as soon as one toggle is on.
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
        <Text {...FAULT} color="conditionError" variant="body-s">
          {t('miningPool.link.chooseOne')}
        </Text>
      )}
    </View>
  );
}

/**
 * The form's values come from link when it is given, so callers have to know whether they are
 * editing before they mount this.
 */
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
  // Serves two callers: without an argument it gives the values of a new link, which covers just
  // the given account, and the form's edits option uses it to turn a saved link into field values.
  const valuesOf = (now?: MiningPoolWatcherLink) => ({
    accountNames: now?.accountNames ?? [accountName],
    name: now?.name ?? '',
    permissions: (now?.permissions ?? PERMISSIONS) as string[],
    // An edit keeps the expiry unless a period is chosen.
    validFor: (now ? '' : MiningPoolWatcherLinkPeriod.SevenDays) as
      | MiningPoolWatcherLinkPeriod
      | '',
  });
  const form = useForm({
    defaultValues: valuesOf(),
    edits: link && {
      record: link,
      // One that is gone stays as it was: the exchange refuses its change.
      read: recordRead(
        miningPoolLinksQuery({ accountName }),
        (links) => links.find(({ externalId }) => externalId === link.externalId) ?? link,
      ),
      values: valuesOf,
    },
    validators: {
      // Runs on submit, and returning undefined lets the submission go ahead.
      onSubmit: ({ value }) => {
        // String of an empty array is the empty string, just like an empty name, so one comparison
        // covers the text field and both lists. A list holding "a" becomes "a" and passes.
        const missing = (['accountNames', 'name', 'permissions'] as const).filter(
          (name) => String(value[name]) === '',
        );
        // Each missing field gets its own error. An empty name with no permissions gives errors
        // under name and permissions but none under accountNames. Toggles uses such an error only
        // as a signal and shows its own wording.
        return missing.length > 0
          ? { fields: Object.fromEntries(missing.map((name) => [name, t('validation.required')])) }
          : undefined;
      },
    },
    onSubmit: ({ value }) => {
      // Filtering the enum's values puts the permissions back into their fixed order and narrows
      // the form's plain strings to the permission type. An unchosen period is the empty string in
      // the form and is sent as undefined.
      const fields = {
        accountName,
        accountNames: value.accountNames,
        name: value.name,
        permissions: PERMISSIONS.filter((each) => value.permissions.includes(each)),
        validFor: value.validFor || undefined,
      };
      // Both mutations take the same fields; an update adds the link's externalId so that the
      // right one is changed.
      return link
        ? mutationExecute(miningPoolLinkUpdateMutation(), { ...fields, linkId: link.externalId })
        : mutationExecute(miningPoolLinkCreateMutation(), fields);
    },
    action: {
      whereToLook: t('miningPool.whereToLook'),
      onDone: navigation.goBack,
      // A change may be sent twice.
      onUnknown: link ? undefined : navigation.goBack,
    },
  });
  // These three fields have no ready-made form input here, so their values, errors and change
  // handlers are wired to the controls by hand.
  const names = useFormField({ form, name: 'accountNames' });
  const permissions = useFormField({ form, name: 'permissions' });
  const period = useFormField({ form, name: 'validFor' });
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
          <TabsSimple
            onValueChange={period.handleChange}
            selectedValue={period.value}
            shouldStretchHorizontal
            size="m"
            Tab={TabRadio}
            titleOf={(each) => t(`miningPool.link.period.${each}`)}
            values={Object.values(MiningPoolWatcherLinkPeriod)}
          />
          {link && !period.value && (
            <Text color="textHint" variant="body-s">
              {miningPoolLinkExpiry(link)}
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
  // Falls back to an empty list of names when the accounts aren't loaded; the check below waits
  // for the links only.
  const accounts = useMiningPoolAccounts().data?.map(({ name }) => name) ?? [];
  const links = useQuery(miningPoolLinksQuery({ accountName }));
  if (!links.data) return <MiningPoolAbsent queries={[links]} />;
  // When creating, linkId is undefined and no link matches, so link stays undefined and the form
  // starts empty.
  const link = links.data.find(({ externalId }) => externalId === linkId);
  // A linkId without a match must not fall through, or an intended edit would turn into creating a
  // new link. The check has to follow the loading check, since before the links arrive none could
  // be found.
  if (linkId && !link) return <MiningPoolNotFound name="link.notFound" />;
  return (
    <MiningPoolLinkCreateScreenContent accountName={accountName} accounts={accounts} link={link} />
  );
}

/**
 * The form is wrapped in MiningPoolOwned with the route's account name. The title depends on
 * linkId alone, so it is already right while the links are still loading.
 */
export function MiningPoolLinkCreateScreen() {
  const { params } = useRoute<'MiningPoolLinkCreate'>();
  useMiningPoolHeader(params.linkId ? 'miningPool.linkEdit.title' : 'miningPool.linkCreate.title');
  return (
    <MiningPoolOwned accountName={params.accountName}>
      {() => <LinkForm {...params} />}
    </MiningPoolOwned>
  );
}
