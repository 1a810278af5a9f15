/*
 * Shows the cash balance document in a modal, either to read or to accept or decline. For a
 * decision, the current version number is fetched first, then the page is shown, and a script
 * inside it reports when its end is in view. That report replaces the scroll hint with the two
 * answer buttons. The chosen answer is sent together with the version, and the modal resolves once
 * the action is done. Reading alone needs no version and offers a close button from the start.
 */
import ArrowDown from 'lucide-react-native/icons/arrow-down';
import { useState } from 'react';
import { View } from 'react-native';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonSecondaryFilled,
  ButtonSimple,
  Icon,
  Loader,
  LoadFailed,
  type ModalProps,
  ModalScreen,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { BaseWebView } from '#/shared/navigation/components/BaseWebView';
import { linkingOpenExternalUrl } from '#/shared/navigation/links/linkingOpenExternalUrl';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import {
  accountCashBalanceConsentMutation,
  accountCashBalanceContentVersionQuery,
  accountCashBalanceDocumentPath,
} from '../core/api/cashBalance';
import { contentVersionNumber } from '../core/cashBalanceConsent';

/**
 * The object gives the values at run time and the type of the same name gives their union, so
 * callers can use one import for both.
 */
export const AccountCashBalanceModalMode = { Decision: 'decision', ReadOnly: 'readOnly' } as const;
export type AccountCashBalanceModalMode = EnumValue<typeof AccountCashBalanceModalMode>;

/**
 * Shared by the injected script, which sends it, and Page, which compares it, so that both stay in
 * step. With a page 2000 high in a window of 800, it is sent from a scroll position of 1176 on,
 * because 800 + 1176 reaches 2000 - 24. A page too short to scroll is covered by the checks on
 * load and after 250 ms.
 */
const END_EVENT = 'scrolledToEnd';

/** Runs in the page, and reports whenever its end is in view. */
const END_SCRIPT = `(() => {
  const check = () => {
    if (innerHeight + scrollY >= document.documentElement.scrollHeight - 24) {
      parent.postMessage(JSON.stringify({ event: '${END_EVENT}' }), '*');
    }
  };
  addEventListener('scroll', check, { passive: true });
  addEventListener('load', check);
  setTimeout(check, 250);
})();
true;`;

/** Other pages open outside, where their end isn't taken for the document's. */
function linkFollow({ url }: { url: string }): boolean {
  // The "#" after the path marks a jump within the document, such as from its table of contents to
  // a section. Such a jump stays in the view and keeps the reader's progress.
  const isPlaceInDocument = url.includes(`${accountCashBalanceDocumentPath()}#`);
  if (!isPlaceInDocument) linkingOpenExternalUrl(url);
  // True lets the view load the address; false leaves it where it is, after the address was handed
  // to the outside.
  return isPlaceInDocument;
}

/**
 * Without onEnd, as in the read-only mode, the script's reports have no effect.
 */
function Page({ onEnd }: { onEnd?: () => void }) {
  const styles = useStyles(sheet);
  return (
    <ModalScreen.RemoveInsets noHorizontal style={styles.page}>
      <BaseWebView
        injectedJavaScript={END_SCRIPT}
        isStrict
        onEvent={({ event }) => event === END_EVENT && onEnd?.()}
        onShouldStartLoadWithRequest={linkFollow}
        path={accountCashBalanceDocumentPath()}
      />
    </ModalScreen.RemoveInsets>
  );
}

/** One version of the document, and the buttons for whoever has read it to its end. */
function Decision({ onDone, version }: { onDone: () => void; version: number }) {
  const styles = useStyles(sheet);
  // Goes from false to true and not back, so scrolling up again keeps the buttons. Repeated
  // reports change nothing.
  const [isRead, setIsRead] = useState(false);
  // Remembers which button was pressed, since the pending state of the action is common to both.
  const [answer, setAnswer] = useState<boolean>();
  const decide = useAction(
    (accepted: boolean) => {
      // Set before the request starts, so the spinner appears on the pressed button.
      setAnswer(accepted);
      return mutationExecute(accountCashBalanceConsentMutation(), { accepted, version });
    },
    {
      onDone,
      whereToLook: t('account.cashBalance.whereToLook'),
    },
  );
  // Builds the props that both buttons share. After a press on decline, answer is false, so
  // button(false) is loading and button(true) isn't.
  const button = (accepted: boolean) => ({
    loading: decide.isPending && answer === accepted,
    onPress: () => decide.run(accepted),
    style: styles.button,
  });
  return (
    <>
      <Page onEnd={() => setIsRead(true)} />
      <View style={styles.buttons}>
        {isRead ? (
          <>
            <ButtonSimple
              {...button(false)}
              Button={ButtonSecondaryFilled}
              testID="CashBalanceDecline"
              text={t('account.cashBalance.decline')}
            />
            <ButtonSimple
              {...button(true)}
              testID="CashBalanceAccept"
              text={t('account.cashBalance.accept')}
            />
          </>
        ) : (
          <View style={styles.hint}>
            <Icon Icon={ArrowDown} size={16} />
            <Text color="textHead">{t('account.cashBalance.scroll')}</Text>
          </View>
        )}
      </View>
    </>
  );
}

/** The page opens after its version was asked for anew, and again when that changes. */
function CurrentDecision({ onDone }: { onDone: () => void }) {
  const styles = useStyles(sheet);
  // Asks again even when a cached version looks fresh, because consent must name the version that
  // is on display.
  const query = useQuery(accountCashBalanceContentVersionQuery(), { refetchOnMount: 'always' });
  const { data, isFetchedAfterMount, isSuccess, refetch } = query;
  // A cached number isn't used before the new request has finished, and a failed request gives
  // undefined, which leads to the retry view below.
  const version = isFetchedAfterMount && isSuccess ? contentVersionNumber(data) : undefined;
  // The check is against null, so a version of 0 would count. The key remounts Decision when the
  // version changes, for example from 3 to 4, which clears isRead and makes the user read the new
  // text to its end.
  if (version != null) return <Decision key={version} onDone={onDone} version={version} />;
  return (
    <View style={styles.waiting}>
      {isFetchedAfterMount ? (
        <LoadFailed onRetry={refetch} title={t('account.cashBalance.failed')} />
      ) : (
        <Loader size={32} />
      )}
    </View>
  );
}

/** The document on the evaluation of the cash balance, to read or to decide on. */
export function AccountCashBalanceModal({
  onReject,
  onResolve,
  payload: { mode },
}: ModalProps<{ mode: AccountCashBalanceModalMode }>) {
  const styles = useStyles(sheet);
  return (
    <ModalScreen
      accessibilityLabel={t('account.cashBalance.title')}
      onClose={onReject}
      testID="AccountCashBalanceModal"
    >
      {mode === AccountCashBalanceModalMode.Decision ? (
        <CurrentDecision onDone={() => onResolve()} />
      ) : (
        <>
          <Page />
          <View style={styles.buttons}>
            <ButtonSimple
              onPress={() => onResolve()}
              style={styles.button}
              testID="ModalClose"
              text={t('global.modal.close')}
            />
          </View>
        </>
      )}
    </ModalScreen>
  );
}

/**
 * The buttons float over the page. Their container has pointerEvents 'box-none' and the hint
 * 'none', so touches beside the buttons or on the hint reach the document and can scroll it.
 */
const sheet = Styles.create(({ insets, theme }) => ({
  button: { flex: 1, maxWidth: 200 },
  buttons: {
    bottom: insets.safeArea.bottom + SPACE.l,
    flexDirection: 'row',
    gap: SPACE.m,
    justifyContent: 'center',
    left: insets.left,
    pointerEvents: 'box-none',
    position: 'absolute',
    right: insets.right,
  },
  hint: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer2,
    borderRadius: 20,
    flexDirection: 'row',
    gap: SPACE.s,
    height: 40,
    paddingHorizontal: SPACE.l,
    pointerEvents: 'none',
    ...theme.shadow.m,
  },
  page: { backgroundColor: theme.color.bgLayer1, flex: 1, marginBottom: -insets.bottom },
  waiting: { alignItems: 'center', flex: 1, justifyContent: 'center' },
}));
