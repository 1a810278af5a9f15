/*
 * Reads a card's number, expiry, CVV and PIN, and changes or checks the PIN. Depending on the
 * provider, the details come either as a plain record or as an HTML page that takes two requests:
 * the first gives a form, and sending that form gives the page. Callers tell the two results apart
 * with `cryptoCardDetailsIsHtml`. Both reading queries spread `WHILE_SHOWN`, so what they fetch
 * doesn't stay in the cache after the screen that uses it.
 */
import {
  getCryptoCardDetails,
  getCryptoCardDetailsRemote,
  getCryptoCardPin,
  updateCryptoCardPin,
  validateCryptoCardPin,
} from '#/features/cryptoCard/core/api/cryptoCardContracts';
import { networkFetch } from '#/platform/networkFetch';
import { httpContractExecute } from '#/shared/api/core/contract/httpContract';
import {
  CryptoCardAccountProvider,
  CryptoCardSettingsErrorCode,
  CryptoCardType,
} from '#/shared/api/core/enums/cryptoCardEnums';
import { isApiError } from '#/shared/api/core/error/apiError';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { t } from '#/shared/localization/t';
import { DURATION_INFINITY } from '#/shared/time/duration';
import { CRYPTO_CARD_DISPOSABLE_PLACEHOLDER_ID } from '../cryptoCardConstants';
import {
  type CryptoCardProviderRef,
  type CryptoCardRef,
  whenCardIsOffered,
} from './cryptoCardRequest';
import { cryptoCardsQuery } from './cryptoCards';

export type CryptoCardDetailsRecord = {
  /** Sixteen digits, without spaces. */
  cardNumber?: string;
  /** "MM/YY". */
  expiry?: string;
  cvv?: string;
};

/** The issuer's own page. It is foreign HTML: show it in a sandboxed frame only. */
type CryptoCardDetailsPage = { baseUrl: string; html: string };

type CryptoCardDetails = CryptoCardDetailsRecord | CryptoCardDetailsPage;

export type CryptoCardDetailsForm = {
  url: string;
  method: string;
  content_type: string;
  form_fields: Record<string, string>;
};

export type CryptoCardDetailsParams = CryptoCardRef &
  CryptoCardProviderRef & { cardType: CryptoCardType };

/** Never fetched again while it is shown, and gone as soon as it isn't. */
const WHILE_SHOWN = { staleTime: DURATION_INFINITY, gcTime: 0 };

/**
 * Each pair is a label as the issuer's page writes it and the translation key that takes its
 * place. The match is exact, so a label that the issuer words differently stays in the page as it
 * came.
 */
const ISSUER_LABELS = [
  ['ბარათის ნომერი', 'cryptoCard.dashboard.details.cardNumber'],
  ['მოქმედების ვადა', 'cryptoCard.dashboard.details.expiry'],
  ['CVV', 'cryptoCard.dashboard.details.cvv'],
] as const;

/**
 * Only the page has an `html` key. A record that lacks all its optional fields therefore still
 * counts as a record.
 */
export function cryptoCardDetailsIsHtml(
  details: CryptoCardDetails,
): details is CryptoCardDetailsPage {
  return 'html' in details;
}

/**
 * Turns the five signs with a meaning in HTML into numeric references, so an ampersand becomes
 * `&#38;`. A translation then shows up as text and can't alter the page around it.
 */
function htmlEscape(text: string): string {
  return text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);
}

async function issuerPageFetch(
  form: CryptoCardDetailsForm,
  signal: AbortSignal,
): Promise<CryptoCardDetailsPage> {
  // The body is URL-encoded whatever `content_type` says, so the form has to be of that encoding.
  // `omit` leaves cookies out of the request to the issuer, and `signal` lets a cancelled query
  // abort it.
  const response = await networkFetch(form.url, {
    method: form.method,
    headers: { Accept: 'text/html', 'content-type': form.content_type },
    body: new URLSearchParams(form.form_fields).toString(),
    credentials: 'omit',
    signal,
  });
  // Any other status fails the query, even another success such as 204, which brings no page.
  if (response.status !== 200) throw new Error('Failed');
  // Each label is replaced once, where it first occurs, and the result is handed on to the next
  // label. The replacement is a function because `replace` gives signs such as `$&` in a plain
  // string a special meaning.
  const html = ISSUER_LABELS.reduce(
    (page, [label, key]) => page.replace(label, () => htmlEscape(t(key))),
    await response.text(),
  );
  // `baseUrl` is the address that the form was sent to, also when the answer came by way of a
  // redirect.
  return { baseUrl: form.url, html };
}

export function cryptoCardDetailsQuery({
  accountId,
  cardId,
  cardType,
  provider,
}: CryptoCardDetailsParams) {
  return queryConfigMake({
    ...WHILE_SHOWN,
    queryKey: queryKeyMake(cryptoCardDetailsQuery, { accountId, cardId, cardType, provider }),
    queryFn: async (context): Promise<CryptoCardDetails> => {
      if (provider === CryptoCardAccountProvider.Brenholt) {
        const form = await httpContractExecute<CryptoCardDetailsForm>(
          getCryptoCardDetailsRemote(accountId, cardId),
          context,
        );
        return issuerPageFetch(form, context.signal);
      }
      try {
        // The `await` matters: without it a rejection would pass by the `catch`, and the card list
        // would never be refreshed.
        return await httpContractExecute<CryptoCardDetailsRecord>(
          getCryptoCardDetails(accountId, cardId),
          context,
        );
      } catch (error) {
        // A disposable card that the service calls inactive is used up, so the list that still
        // shows it is out of date. The same code on another type of card leaves the list alone.
        const isSpent =
          cardType === CryptoCardType.Disposable &&
          isApiError(error) &&
          error.data.code === CryptoCardSettingsErrorCode.CardInactive;
        // Not awaited, so the error is passed on without waiting for the cards to reload.
        if (isSpent) void queryInvalidate(cryptoCardsQuery({ accountId }));
        throw error;
      }
    },
    enabled: (context) =>
      whenCardIsOffered(context) && cardId !== CRYPTO_CARD_DISPOSABLE_PLACEHOLDER_ID,
  });
}

export function cryptoCardPinQuery({ accountId, cardId }: CryptoCardRef) {
  return queryConfigMake({
    ...WHILE_SHOWN,
    queryKey: queryKeyMake(cryptoCardPinQuery, { accountId, cardId }),
    queryFn: (context) =>
      httpContractExecute<{ pin: string }>(getCryptoCardPin(accountId, cardId), context),
  });
}

export function cryptoCardPinPatchMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cryptoCardPinPatchMutation),
    mutationFn: ({ accountId, cardId, pin }: CryptoCardRef & { pin: string }) =>
      httpContractExecute(updateCryptoCardPin(accountId, cardId, { pin })),
    changes: [],
  });
}

export function cryptoCardPinValidateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cryptoCardPinValidateMutation),
    // Sends the PIN without an account or a card, so the answer can't depend on which card it is
    // meant for.
    mutationFn: (body: { pin: string }) => httpContractExecute(validateCryptoCardPin(body)),
    changes: [],
  });
}
