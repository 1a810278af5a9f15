import { wordFind } from '#/shared/api/core/answers/names';
import { P2pPaymentMethod, P2pType, P2pValidationFlow } from './p2pEnums';

/** The terms of one direction, pair and payment method. */
export type P2pSetting = {
  type: P2pType;
  /** What the user gives. */
  from: string;
  to: string;
  paymentMethod: string;
  /** The destinations that the exchange takes, the preferred one first. */
  validationFlow: string[];
  /** Fiat money for one unit of the crypto, in both directions. */
  rate: string;
  /** Of the fiat money. */
  minAmount?: string;
  maxAmount?: string;
  /** Where this setting is the preferred one. */
  countries?: string[];
};

const METHODS: [name: RegExp, P2pPaymentMethod][] = [
  [/card/i, P2pPaymentMethod.Card],
  [/account|bank|iban|sepa|transfer/i, P2pPaymentMethod.BankTransfer],
];
const FLOWS: [name: RegExp, P2pValidationFlow][] = [
  [/card/i, P2pValidationFlow.Card],
  [/iban/i, P2pValidationFlow.BrenholtIban],
  [/account|numeric/i, P2pValidationFlow.NumericAccount],
];

/** An exchange has its own words for the ways in which money moves, and for what it takes as an account. */
export function p2pSettingRead<
  Setting extends Pick<P2pSetting, 'paymentMethod' | 'validationFlow'>,
>(setting: Setting): Setting {
  const { paymentMethod, validationFlow } = setting;
  return {
    ...setting,
    paymentMethod: wordFind(METHODS, paymentMethod) ?? paymentMethod,
    validationFlow: [validationFlow].flat().map((flow) => wordFind(FLOWS, flow) ?? flow),
  };
}

/** Missing while they load, or when that has failed. */
export type P2pSettings = readonly P2pSetting[] | undefined;

export type P2pPair = {
  type: P2pType;
  currencyFrom: string;
  currencyTo: string;
  paymentMethod: string;
};

export function p2pSettingFiatTicker({ from, to, type }: P2pSetting): string {
  return type === P2pType.Deposit ? from : to;
}

export function p2pSettingCryptoTicker({ from, to, type }: P2pSetting): string {
  return type === P2pType.Deposit ? to : from;
}

function p2pPaymentMethodIsSupported(method: string): method is P2pPaymentMethod {
  return Object.values<string>(P2pPaymentMethod).includes(method);
}

export function p2pSettingsSelectable(settings: P2pSettings, type: P2pType): P2pSetting[] {
  return (settings ?? []).filter(
    (setting) => setting.type === type && p2pPaymentMethodIsSupported(setting.paymentMethod),
  );
}

export function p2pSettingFind(
  settings: P2pSettings,
  type: P2pType,
  fiatTicker: string | undefined,
) {
  return p2pSettingsSelectable(settings, type).find(
    (setting) => p2pSettingFiatTicker(setting) === fiatTicker,
  );
}

export function p2pSettingFindPair(settings: P2pSettings, pair: P2pPair) {
  return p2pSettingsSelectable(settings, pair.type).find(
    ({ from, paymentMethod, to }) =>
      from === pair.currencyFrom && to === pair.currencyTo && paymentMethod === pair.paymentMethod,
  );
}

export function p2pSettingPreselect(list: P2pSettings, country?: string | null) {
  return list?.find(({ countries }) => country && countries?.includes(country)) ?? list?.[0];
}
