import type { PaymentBeneficiary, PaymentRedirect } from '#/features/payment/core/payment';
import { textFind } from '#/shared/api/core/answers/fields';
import { stateIsRefusal, stateWaits } from '#/shared/api/core/answers/states';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { apiNullIfNotFound } from '#/shared/api/core/error/apiError';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpReadOrNull } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { QUERY_FOLLOWED, QUERY_MINUTE } from '#/shared/api/core/query/queryDefaults';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import { always } from '#/shared/other/core/always';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { DURATION_ZERO } from '#/shared/time/duration';
import { type DepositSettings, depositSettingsRemoveRestricted } from '../depositSettings';

const PATH = '/v2/deposits';
const SEPA_PATH = '/v2/deposits/sepa-account';
const OPENING_CHECK_INTERVAL = 5_000;

export type DepositSettingsParams = {
  /** A fiat currency; with a card, the id of the card's provider. */
  ticker: string;
  /** Asks for the one schedule that applies to this card. */
  beneficiary?: { cardToken: string };
};

export function depositSettingsQuery(params: DepositSettingsParams) {
  return queryConfigMake({
    queryKey: queryKeyMake(depositSettingsQuery, params),
    queryFn: async (context) => {
      const searchParams = { ticker: params.ticker, cardToken: params.beneficiary?.cardToken };
      // Some exchanges send null for a currency without providers.
      return (
        (await httpReadOrNull<DepositSettings>(context, `${PATH}/settings`, searchParams)) ?? {}
      );
    },
    enabled: always,
    // An approved check opens further ways, and may come without an event.
    staleTime: QUERY_FOLLOWED,
  });
}

/** The providers that the user may use. */
export function useDepositSettings(params: DepositSettingsParams) {
  const apiSettings = useQuery(apiSettingsQuery()).data;
  return useQuery(depositSettingsQuery(params), {
    select: (settings) =>
      apiSettings ? depositSettingsRemoveRestricted(settings, apiSettings) : settings,
  });
}

type PaymentDepositRequest = {
  amount: string;
  beneficiary: PaymentBeneficiary;
  /** The provider's id. */
  paymentMethod: string;
};

/** A `status` is a payment's, or whatever the exchange calls it. */
export type PaymentDepositResult = PaymentRedirect & { id?: string; status?: string };

export function paymentDepositMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(paymentDepositMutation),
    mutationFn: (body: PaymentDepositRequest) => httpPost<PaymentDepositResult>(PATH, body),
    changes: [],
  });
}

export type PaymentDeposit = {
  id?: string;
  /** "pending", "success", "canceled", or one that the app doesn't know. */
  status: string;
  ticker?: string;
  /** What is charged. */
  amount?: string;
  /** What is left of it after the fee. */
  credited?: string;
};

export async function paymentDepositGet(id: string): Promise<PaymentDeposit> {
  const url = { path: fillPath(`${PATH}/:id`, { id }) };
  return httpExecute<PaymentDeposit>({ method: 'GET', url });
}

/** Where the user's own bank account stands. */
export const DepositStatus = { Pending: 'pending', Open: 'open' } as const;
export type DepositStatus = EnumValue<typeof DepositStatus>;

/** What a bank asks for, by each name that an exchange may give it. */
const BANK_DETAILS = {
  recipient:
    /(recipient|beneficiary|holder|owner|account\.?name)(?!.*(address|bank|bic|iban|swift))/i,
  iban: /iban/i,
  bic: /bic|swift/i,
  bankName: /bank(\.?name)?$/i,
  /** Where one is told, money that comes without it isn't credited. */
  reference: /reference/i,
};
type BankDetail = keyof typeof BANK_DETAILS;
export const BANK_DETAIL_NAMES = Object.keys(BANK_DETAILS) as BankDetail[];

/** The account to which the user sends SEPA transfers; the details come once it is open. */
export type ClearJunctionAccount = Partial<Record<BankDetail, string>> & {
  status?: DepositStatus | null;
};

export function bankDetailsFind(account: object): ClearJunctionAccount {
  const find = (name: BankDetail) => textFind(account, name, BANK_DETAILS[name]);
  return Object.fromEntries(BANK_DETAIL_NAMES.map((name) => [name, find(name)]));
}

/** In a state that the app doesn't know, an account is open once it is told where to pay. */
export function clearJunctionStage(account: ClearJunctionAccount) {
  const { status } = account;
  if (stateWaits(status)) return 'opening';
  if (status !== null && BANK_DETAIL_NAMES.some((name) => account[name])) return 'open';
  if (!status) return 'none';
  return stateIsRefusal(status) ? 'refused' : 'opening';
}

export function clearJunctionQuery() {
  return queryConfigMake<ClearJunctionAccount>({
    queryKey: queryKeyMake(clearJunctionQuery),
    queryFn: async (context) => {
      type Answer = ClearJunctionAccount | ClearJunctionAccount[];
      const answer = await httpReadOrNull<Answer>(context, SEPA_PATH).catch(apiNullIfNotFound);
      // Who has no account yet may have none at all, or an empty list of them.
      const [account = { status: null }] = [answer ?? []].flat();
      return { status: account.status, ...bankDetailsFind(answer ?? account) };
    },
    staleTime: DURATION_ZERO,
    refetchInterval: ({ state }) =>
      clearJunctionStage({ ...state.data }) === 'opening' ? OPENING_CHECK_INTERVAL : QUERY_MINUTE,
  });
}

export function clearJunctionCreateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(clearJunctionCreateMutation),
    mutationFn: () => httpPost(SEPA_PATH),
    changes: [clearJunctionQuery],
    changesAwaited: true,
  });
}
