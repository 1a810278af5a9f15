/*
 * Shows the whitelist's heading, a notice when it is locked, and the switch that turns it on or
 * off. The switch shows `settings` and keeps no state of its own, so a new position has to come
 * back from the parent as new settings. A flip goes through `turn`, which hands the wanted
 * position to `whitelistTurn` inside `twoFaSubmit`. A user without two-factor authentication gets
 * the switch disabled and the notice `TwoFaRequired` under it.
 */
import { View } from 'react-native';
import { TwoFaRequired } from '#/features/twoFa/components/TwoFaRequired';
import { twoFaIsEnrolled } from '#/features/twoFa/core/twoFaIsEnrolled';
import { twoFaSubmit } from '#/features/twoFa/utils/twoFaSubmit';
import { useAction } from '#/shared/action/useAction';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import {
  AlertSimple,
  type AlertSimpleProps,
  AlertWarning,
  ButtonSimple,
  RADIUS,
  RowToggle,
  SPACE,
  Styles,
  useStyles,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type { WhitelistSettings } from '../core/api/whitelist';
import { whitelistTurn } from '../utils/whitelistTurn';

/** Support has locked the whitelist. */
function WhitelistLockedAlert(props: Partial<AlertSimpleProps>) {
  const navigation = useNavigation();
  return (
    <AlertSimple
      testID="WhitelistLockedAlert"
      text={t('whitelist.locked.alert.text')}
      title={t('whitelist.locked.alert.title')}
      {...props}
    >
      <ButtonSimple
        Button={AlertWarning.Button}
        onPress={() => navigation.navigate('Support')}
        testID="WhitelistLockedAlertSupport"
        text={t('whitelist.locked.alert.support')}
      />
    </AlertSimple>
  );
}

type WhitelistPanelProps = { settings: WhitelistSettings; user: ApiUser };

/** What the whitelist does, and its switch. */
export function WhitelistPanel({ settings, user }: WhitelistPanelProps) {
  const styles = useStyles(sheet);
  // Computed once for the render: it both disables the switch and decides whether the two-factor
  // notice appears.
  const isEnrolled = twoFaIsEnrolled(user);

  // Receives the wanted position, not a request to flip: `whitelistTurn` compares it with the
  // current state, so asking for "on" when it is already on sends nothing.
  const turn = useAction(
    async (isOn: boolean) => {
      // `whitelistTurn` takes an `EnrolledUser`, so the check is made here again on `user` itself.
      // Without enrolment the action ends having done nothing.
      if (twoFaIsEnrolled(user)) await twoFaSubmit(() => whitelistTurn(user, isOn));
    },
    { whereToLook: t('whitelist.whereToLook') },
  );

  return (
    <View style={{ paddingBottom: SPACE.l }}>
      <PageHeading description={t('whitelist.description')} title={t('whitelist.title')} />
      {settings.isLocked && <WhitelistLockedAlert style={styles.alert} />}
      <View style={styles.card}>
        <RowToggle
          // The request flips the state: from an unknown one it could take the protection away.
          disabled={settings.isLocked || !isEnrolled || settings.isEnabled === undefined}
          loading={turn.isPending}
          onValueChange={turn.run}
          testID="WhitelistSwitch"
          title={t('whitelist.switch')}
          value={settings.isEnabled}
        />
        {!isEnrolled && <TwoFaRequired style={styles.section} />}
      </View>
    </View>
  );
}

/**
 * The sheet is a function of the theme, so `useStyles` has to resolve it inside the component
 * before `styles.card` can be used.
 */
const sheet = Styles.create(({ theme }) => ({
  alert: { marginBottom: SPACE.l },
  card: {
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    paddingHorizontal: SPACE.l,
    paddingVertical: SPACE.xs,
    ...theme.shadow.s,
  },
  section: { borderTopColor: theme.color.border, borderTopWidth: 1, paddingVertical: SPACE.m },
}));
