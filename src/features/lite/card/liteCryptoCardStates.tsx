// What the top of the card page says about an account that can't be used.
import { useIsFocused } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { View, type ViewProps } from 'react-native';
import { cryptoCardAccountsQuery } from '#/features/cryptoCard/core/api/cryptoCardAccounts';
import { cryptoCardMaintenanceQuery } from '#/features/cryptoCard/core/api/cryptoCardService';
import { useCryptoCardAccount } from '#/features/cryptoCard/core/useCryptoCardAccount';
import { CryptoCardAccountProvider } from '#/shared/api/core/enums/cryptoCardEnums';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  Icon,
  IconAlert,
  Loader,
  LoadFailed,
  SPACE,
  Styles,
  SvgAlertFilled,
  SvgWaitingFilled,
  SvgWarningFilled,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useLiteCryptoCardRetry } from './useLiteCryptoCardState';

/**
 * Shared by the drawings of all the heroes here, so that they have one size whatever the state.
 */
const ICON_SIZE = 48;
/**
 * In milliseconds, so the two states that poll ask every 30 seconds.
 */
const POLL_INTERVAL = 30_000;

type Styled = Pick<ViewProps, 'style'>;

/**
 * All but the style is optional: a hero without a title or text still draws the empty `Text`, and
 * its gap with it.
 */
type StateHeroProps = Styled & {
  children?: ReactNode;
  icon?: ReactNode;
  text?: string;
  title?: string;
};

/**
 * The common layout of the states below. The caller's style goes to the outer view, while the
 * inner column fills that view and centres its content, so a caller can set a height or padding
 * without disturbing the centring. Children come last, beneath the text.
 */
export function LiteCryptoCardStateHero({ children, icon, style, text, title }: StateHeroProps) {
  return (
    <View style={style}>
      <View style={styles.column}>
        {icon}
        <Text.Heading style={styles.words}>{title}</Text.Heading>
        <Text style={styles.words}>{text}</Text>
        {children}
      </View>
    </View>
  );
}

export function LiteCryptoCardStateError({ style }: Styled) {
  return (
    <LiteCryptoCardStateHero
      icon={<Icon color="accentWhite" color2="accentRed" Icon={SvgAlertFilled} size={ICON_SIZE} />}
      style={style}
      text={t('cryptoCard.dashboard.state.error.text')}
      title={t('cryptoCard.dashboard.state.error.title')}
    />
  );
}

/** Keeps asking the service, so that the page comes back by itself. */
export function LiteCryptoCardStateMaintenance({ style }: Styled) {
  // The result is not used here: mounting the query is what keeps its cached answer fresh for
  // whoever else reads it. Out of focus the interval becomes `false`, which stops the timer, and
  // `always` asks on mount even if the cached answer still counts as fresh.
  useQuery(cryptoCardMaintenanceQuery(), {
    refetchInterval: useIsFocused() && POLL_INTERVAL,
    refetchOnMount: 'always',
  });
  return (
    <LiteCryptoCardStateHero
      icon={<IconAlert size={ICON_SIZE} />}
      style={style}
      text={t('cryptoCard.maintenance.description')}
      title={t('cryptoCard.maintenance.title')}
    />
  );
}

/**
 * One drawing for the three states in which the user can only wait: pending, migration and the
 * wait list.
 */
function IconWaiting() {
  return <Icon color="accentWhite" color2="accentBlue" Icon={SvgWaitingFilled} size={ICON_SIZE} />;
}

export function LiteCryptoCardStatePending({ style }: Styled) {
  // One provider has a waiting text of its own; with any other, or while the provider is
  // undefined, the key ends in `text`. The title is the same for both.
  const isBrenholt = useCryptoCardAccount().provider === CryptoCardAccountProvider.Brenholt;
  return (
    <LiteCryptoCardStateHero
      icon={<IconWaiting />}
      style={style}
      text={t(`cryptoCard.dashboard.state.pending.${isBrenholt ? 'brenholtText' : 'text'}`)}
      title={t('cryptoCard.dashboard.state.pending.title')}
    />
  );
}

/** Stays until the account is back from its move to another issuer. */
export function LiteCryptoCardStateMigration({ style }: Styled) {
  // Polls the accounts and not the maintenance query, as the end of the move shows in the account
  // itself. The timer runs only while the screen has focus.
  useQuery(cryptoCardAccountsQuery(), {
    refetchInterval: useIsFocused() && POLL_INTERVAL,
    refetchOnMount: 'always',
  });
  return (
    <LiteCryptoCardStateHero
      icon={<IconWaiting />}
      style={style}
      text={t('cryptoCard.migrationState.text')}
      title={t('cryptoCard.migrationState.title')}
    />
  );
}

export function LiteCryptoCardStateRejected({ style }: Styled) {
  return (
    <LiteCryptoCardStateHero
      icon={
        <Icon color="accentOrange" color2="accentWhite" Icon={SvgWarningFilled} size={ICON_SIZE} />
      }
      style={style}
      text={t('cryptoCard.dashboard.state.rejected.text')}
      title={t('cryptoCard.dashboard.state.rejected.title')}
    />
  );
}

/**
 * The resolver gives this state for a status it doesn't know when there are no cards; with at
 * least one card the same status leads to the dashboard.
 */
export function LiteCryptoCardStateUnknown({ style }: Styled) {
  return (
    <LiteCryptoCardStateHero
      icon={<IconAlert size={ICON_SIZE} />}
      style={style}
      text={t('cryptoCard.dashboard.state.unknown.text')}
      title={t('cryptoCard.dashboard.state.unknown.title')}
    />
  );
}

export function LiteCryptoCardStateWaitList({ style }: Styled) {
  return (
    <LiteCryptoCardStateHero
      icon={<IconWaiting />}
      style={style}
      text={t('cryptoCard.dashboard.state.waitList.text')}
      title={t('cryptoCard.dashboard.state.waitList.title')}
    />
  );
}

export function LiteCryptoCardStateLoading({ style }: Styled) {
  // Defined only once the account or the cards have failed to load, so its presence alone decides
  // between the offer to retry and the spinner. A first load gives undefined and shows the
  // spinner.
  const retry = useLiteCryptoCardRetry();
  return (
    <View style={[styles.center, style]}>
      {retry ? (
        <LoadFailed onRetry={retry} title={t('cryptoCard.gate.failed')} />
      ) : (
        <Loader size={32} />
      )}
    </View>
  );
}

/**
 * `alignItems` centres the text boxes but not the lines within them, so `words` is needed for a
 * title or text that wraps.
 */
const styles = Styles.create({
  column: { alignItems: 'center', flex: 1, gap: SPACE.s, justifyContent: 'center' },
  words: { textAlign: 'center' },
  center: { alignItems: 'center', justifyContent: 'center' },
});
