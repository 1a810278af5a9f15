/*
 * Decides which kind of destination an order needs, and checks, formats and masks what the user
 * enters for it. A setting's payment method and flows resolve to one rule, and that rule drives
 * the form's schema: which field is required, how long it may be and whether a check digit counts.
 * Both the rule and the displayed format depend on the same three kinds.
 */
import type { SavedCard } from '#/features/payment/core/savedCard';
import { p2pIbanIsValid } from '#/shared/currency/core/p2pIban';
import type { Translator } from '#/shared/localization/t';
import { hasCardCheckDigit } from '#/shared/other/core/hasCardCheckDigit';
import { P2pDestinationKind, P2pPaymentMethod, P2pType, P2pValidationFlow } from './p2pEnums';
import { type P2pSetting, type P2pSettings, p2pSettingsSelectable } from './p2pSettings';

const { Account, Card, Iban } = P2pDestinationKind;
const NAME_LENGTH_MAX = 255;

/**
 * An IBAN has no digit bounds here because `p2pIbanIsValid` judges it whole.
 */
export type P2pDestinationRule =
  | { kind: typeof Account | typeof Card; checksum: boolean; minDigits: number; maxDigits: number }
  | { kind: typeof Iban };

const CARD_RULE: P2pDestinationRule = { kind: Card, checksum: true, minDigits: 16, maxDigits: 16 };
const ACCOUNT_RULE: P2pDestinationRule = {
  kind: Account,
  checksum: false,
  minDigits: 15,
  maxDigits: 34,
};

/**
 * Keyed by plain strings, since a setting may list flows that have no rule. The card flow has none
 * either, so a bank transfer skips it.
 */
const TRANSFER_RULES = new Map<string, P2pDestinationRule>([
  [P2pValidationFlow.NumericAccount, ACCOUNT_RULE],
  [P2pValidationFlow.BrenholtIban, { kind: Iban }],
  [P2pValidationFlow.TbcIban, { kind: Iban }],
]);

/** A bank transfer follows the first flow that suits it; every other method asks for a card. */
export function p2pDestinationResolve(
  setting: Pick<P2pSetting, 'paymentMethod' | 'validationFlow'>,
): P2pDestinationRule {
  if (setting.paymentMethod !== P2pPaymentMethod.BankTransfer) return CARD_RULE;
  // Flows without a rule become undefined and are passed over: card, unheard_of, tbc_iban,
  // numeric_account resolves to the IBAN rule. If nothing is left, the account rule applies.
  const rules = setting.validationFlow.map((flow) => TRANSFER_RULES.get(flow));
  return rules.find(Boolean) ?? ACCOUNT_RULE;
}

export function p2pDepositDestinationKind(
  settings: P2pSettings,
  order: { currencyFrom: string; currencyTo: string },
): P2pDestinationKind {
  // The order's currencies don't tell the payment method, so the first selectable setting of the
  // pair decides. Without one, as while the settings load, the kind is a card.
  const setting = p2pSettingsSelectable(settings, P2pType.Deposit).find(
    ({ from, to }) => from === order.currencyFrom && to === order.currencyTo,
  );
  return setting ? p2pDestinationResolve(setting).kind : Card;
}

const p2pCardNumberIsValid = hasCardCheckDigit;

export function p2pRequisiteCompact(text: string): string {
  return text.replace(/\s/g, '');
}

export function p2pRequisiteFormat(text: string, kind: P2pDestinationKind): string {
  // The lookahead wants a character after each group, so 16 digits get three spaces and none at
  // the end.
  return kind === Iban ? text : p2pRequisiteCompact(text).replace(/.{4}(?=.)/g, '$& ');
}

export function p2pRequisiteMask(text: string): string {
  return `****${p2pRequisiteCompact(text).slice(-4)}`;
}

export type P2pDestinationValues = {
  /** An account number or an IBAN. */
  address: string;
  cardNumber: string;
  savedCard: SavedCard | null;
  name: string;
  consent: boolean;
};

function requisiteError(rule: P2pDestinationRule, text: string, t: Translator) {
  if (!text) return t('validation.required');
  if (rule.kind === Iban) {
    return p2pIbanIsValid(text) ? undefined : t('p2pExpress.destination.ibanInvalid');
  }
  const { kind, maxDigits, minDigits } = rule;
  if (kind === Card) {
    // Spaces typed between the groups don't count towards the 16 digits. Length is checked first,
    // so a 15-digit card gets the length error even if its check digit is right.
    const digits = p2pRequisiteCompact(text);
    if (digits.length !== maxDigits) return t('validation.lengthExact', { value: maxDigits });
    return p2pCardNumberIsValid(digits) ? undefined : t('validation.creditCardNumber');
  }
  if (text.length < minDigits) return t('validation.lengthMin', { value: minDigits });
  return text.length > maxDigits ? t('validation.lengthMax', { value: maxDigits }) : undefined;
}

function nameError(name: string, t: Translator) {
  // An empty name passes, as do spaces and hyphens; an apostrophe, as in O'Neil, doesn't.
  if (!/^[A-Za-z\s-]*$/.test(name)) return t('validation.latin');
  const isLong = name.length > NAME_LENGTH_MAX;
  return isLong ? t('validation.lengthMax', { value: NAME_LENGTH_MAX }) : undefined;
}

/** Gives the errors of the form's values by field. */
export function p2pDestinationSchemaMake(rule: P2pDestinationRule, t: Translator) {
  return (values: P2pDestinationValues): Partial<Record<keyof P2pDestinationValues, string>> => {
    const field = rule.kind === Card ? 'cardNumber' : 'address';
    // A chosen saved card replaces the typed number, so whatever is left in that field isn't
    // checked. The other kinds ignore it.
    const isSaved = rule.kind === Card && values.savedCard;
    const errors = {
      [field]: isSaved ? undefined : requisiteError(rule, values[field], t),
      name: nameError(values.name, t),
      consent: values.consent ? undefined : t('validation.required'),
    };
    // Fields without an error are dropped, so valid values give an empty object.
    return Object.fromEntries(Object.entries(errors).filter(([, error]) => error));
  };
}
