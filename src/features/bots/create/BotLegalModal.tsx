// The terms that a user accepts before the first bot.
import { useState } from 'react';
import type { WebViewRequest } from '#/platform/WebView';
import { useAction } from '#/shared/action/useAction';
import type { BotType } from '#/shared/api/core/enums/botEnums';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonSimple,
  type ModalProps,
  ModalScreen,
  modalPresentWithHandle,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { BaseWebView } from '#/shared/navigation/components/BaseWebView';
import { linkingOpenExternalUrl } from '#/shared/navigation/links/linkingOpenExternalUrl';
import {
  type BotConsent,
  botAcceptTerms,
  botConsentIsRequired,
  botConsentMutation,
  botConsentQuery,
  botTermsQuery,
} from '../core/api/botTerms';
import { botCaptureTermsDecline } from '../utils/analytics/botCapture';

/** What isn't known to be accepted counts as not accepted. */
export function useBotLegalIsAccepted(): boolean {
  // The function itself is passed, not its result, so React calls it once on mount. The answer
  // then stays the same for as long as the component lives.
  const [isConsentRequired] = useState(botConsentIsRequired);
  const terms = useQuery(botTermsQuery()).data;
  // A hook can't be left out between renders, so where no consent is needed the query still runs
  // through useQuery, with a config that skips it.
  const consent = useQuery<BotConsent | null>(
    isConsentRequired ? botConsentQuery() : queryConfigSkip(),
  ).data;
  // Data that is still loading, or a consent of null, gives false. With accepted terms, the result
  // is true at once if no consent is required; otherwise it waits for the consent's own flag.
  return Boolean(terms?.accepted && (!isConsentRequired || consent?.accepted));
}

/**
 * Cuts off the fragment, so a jump within a page counts as the same document: "/terms#fees" and
 * "/terms" both give "/terms".
 */
const documentOf = (url: string) => url.split('#')[0];

/** Keeps a web view on the first page that it has loaded: other pages open outside the app. */
function useWebViewExternalLinks() {
  const [first, setFirst] = useState<string>();
  return {
    isLoaded: first !== undefined,
    // Only the first finished load is kept. Later ones must not replace it, or the page to compare
    // with would move along.
    onLoadEnd: (url: string) => setFirst((known) => known ?? url),
    onShouldStartLoadWithRequest: ({ isTopFrame, url }: WebViewRequest) => {
      // True lets the web view load the request. That holds for everything before the first page
      // has loaded, redirects included, for frames inside the page, and for jumps within the
      // document.
      if (first === undefined || !isTopFrame || documentOf(url) === documentOf(first)) return true;
      linkingOpenExternalUrl(url);
      return false;
    },
  };
}

async function acceptanceRecord() {
  // The two requests run one after the other. If the first fails, its error ends the function and
  // the consent isn't sent.
  await mutationExecute(botAcceptTerms(), undefined);
  if (botConsentIsRequired()) await mutationExecute(botConsentMutation(), undefined);
}

/** Resolves once the exchange has recorded the acceptance. */
function BotLegalModal({ onReject, onResolve, payload: { type } }: ModalProps<{ type: BotType }>) {
  const { isLoaded, onLoadEnd, onShouldStartLoadWithRequest } = useWebViewExternalLinks();
  // Resolving hangs on onDone rather than on the press, so the modal doesn't report an acceptance
  // while the requests are still running.
  const accept = useAction(() => acceptanceRecord(), { onDone: () => onResolve() });
  // Closing the sheet counts as declining: the event is captured first, then the modal rejects.
  const decline = () => {
    botCaptureTermsDecline({ botType: type });
    onReject();
  };
  // Accept stays disabled until the web view has reported its first finished load.
  return (
    <ModalScreen
      accessibilityLabel={t('bots.create.legal.title')}
      isConfirmation
      onClose={decline}
      question={String(isLoaded)}
      testID="BotLegalModal"
    >
      <ModalScreen.RemoveInsets noHorizontal style={{ flex: 1 }}>
        <BaseWebView
          isStrict
          onLoadEnd={onLoadEnd}
          onShouldStartLoadWithRequest={onShouldStartLoadWithRequest}
          path="/terms/trading-bots"
        />
      </ModalScreen.RemoveInsets>
      <ModalScreen.ButtonContainer>
        <ButtonSimple
          disabled={!isLoaded}
          loading={accept.isPending}
          onPress={accept.run}
          testID="Accept"
          text={t('bots.create.legal.accept')}
        />
        <ModalScreen.ButtonClose title={t('bots.create.legal.decline')} />
      </ModalScreen.ButtonContainer>
    </ModalScreen>
  );
}

/** Ends once the terms are accepted and their sheet is gone; throws when they are declined. */
export async function botLegalPass(type: BotType): Promise<void> {
  // Presented with a handle because two moments matter: the answer, and the end of the closing
  // animation. A rejection leaves at getResult, so the second wait happens only after an
  // acceptance.
  const modal = modalPresentWithHandle(BotLegalModal, { type });
  await modal.getResult();
  await modal.waitUntilDismissed();
}
