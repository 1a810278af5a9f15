/*
 * Makes the convert form, shares it through a context and changes its currencies.
 * useConvertFormProvider builds the first values from a preset and the cache; components below the
 * context read them with useConvertFormValues. A chosen currency goes through convertFormSet,
 * which lets convertDerive decide the pair and the fate of the typed amount, writes both into the
 * form and, for a signed-in user, saves the pair.
 */
import { createContext, use, useState } from 'react';
import { z } from 'zod';
import { ConvertDirection } from '#/shared/api/core/enums/marketEnums';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import { apiStore } from '#/shared/api/core/session/apiStore';
import { currencyCacheGetMeta } from '#/shared/currency/core/currencyCache';
import { CURRENCY_BTC, CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import { type FormHandle, useForm, useFormValue } from '#/shared/designSystem';
import { validationNotEmpty } from '#/shared/designSystem/components/formHeadless/formValidators';
import { envFiat } from '#/shared/env/utils/envRegion';
import { noop } from '#/shared/other/core/noop';
import { objectEntries } from '#/shared/other/core/objectEntries';
import { convertPreferredPairUpdateMutation } from './api/conversions';
import type { ConvertPair } from './api/convertRates';
import {
  type ConvertFormValues,
  convertAmountWith,
  convertCurrencyInitial,
  convertPairWith,
} from './convertDerive';

const { From, To } = ConvertDirection;

export type ConvertForm = FormHandle<ConvertFormValues>;

/**
 * Optional in type, to match ConvertFormValues; refusing an empty value is left to the refinement.
 */
const required = z.string().optional().superRefine(validationNotEmpty);
const direction = z.enum(ConvertDirection).optional();

const convertFormSchema = z.object({
  amount: required,
  editedSide: direction,
  from: required,
  isEquivalent: z.boolean().optional(),
  side: direction,
  to: required,
  userSelected: z.boolean().optional(),
});

/** From what is cached: the form can't wait for an answer. */
function fromInitial(): string {
  const settings = queryGet(apiSettingsQuery());
  const currencies = queryGet(currencyListQuery());
  // Without cached settings the country is unknown, so the region of the environment decides.
  const wanted = settings ? convertCurrencyInitial(settings.countryCode) : envFiat();
  // With no list to check against, the wish is taken as it is. Otherwise a user from KZ gets KZT
  // if it is listed, else the region's money if that is, else CURRENCY_STABLE.
  if (!currencies) return wanted;
  return (
    [wanted, envFiat()].find((each) => currencyCacheGetMeta(currencies, each)) ?? CURRENCY_STABLE
  );
}

/** `preset` is for a form that is opened already filled in. */
export function useConvertFormProvider(preset: ConvertFormValues = {}): ConvertForm {
  // Worked out once, on the first render: a later preset or a list that arrives afterwards doesn't
  // change the defaults.
  const [defaultValues] = useState(() => {
    const { from, to, ...rest } = preset;
    let pair: ConvertFormValues = { from: fromInitial(), to: CURRENCY_BTC };
    // Setting the sides through convertPairWith keeps them different. If the pair starts as EUR to
    // BTC, a preset `from` of BTC turns it into BTC to EUR; a preset `to` is then applied to that.
    if (from) pair = convertPairWith(pair, From, from);
    if (to) pair = convertPairWith(pair, To, to);
    // The preset comes last and wins; even a key that is present but undefined replaces its
    // default.
    return {
      editedSide: From,
      isEquivalent: false,
      side: From,
      userSelected: false,
      ...pair,
      ...rest,
    };
  });
  return useForm<ConvertFormValues>({ defaultValues, validators: { onSubmit: convertFormSchema } });
}

export const ConvertFormContext = createContext<ConvertForm | null>(null);

export function useConvertFormRequired(): ConvertForm {
  const form = use(ConvertFormContext);
  if (!form) throw new Error('ConvertFormContext is missing in the render tree');
  return form;
}

/** A form is made with a pair and never loses it. */
export function useConvertFormValues(): ConvertFormValues & ConvertPair {
  return useFormValue(
    useConvertFormRequired(),
    ({ values }) => values as ConvertFormValues & ConvertPair,
  );
}

/**
 * Touches just the keys present in `changes`; one that is present with undefined is written, too.
 */
export function convertFormUpdate(form: ConvertForm, changes: ConvertFormValues): void {
  for (const [name, value] of objectEntries(changes)) form.setFieldValue(name, value);
}

type SetOptions = {
  /** The other side is set next: the pair isn't worth saving yet. */
  skipRequest?: boolean;
};

export function convertFormSet(
  form: ConvertForm,
  side: ConvertDirection,
  ticker: string,
  { skipRequest }: SetOptions = {},
): void {
  const { values } = form.state;
  const { from, to } = convertPairWith(values, side, ticker);
  // Both helpers need the values from before the change, and run before the first field is
  // written. With 5 SOL typed for SOL to AVAX, choosing AVAX as `from` gives AVAX to SOL, and the
  // 5 stays with SOL on the `to` side.
  convertFormUpdate(form, {
    from,
    to,
    userSelected: true,
    ...convertAmountWith(values, { from, to }),
  });
  // Guests have no session to save a pair for.
  if (from && to && !skipRequest && apiStore.getState().session) {
    // Only a convenience for the next visit: its failure is nothing to tell the user.
    mutationExecute(convertPreferredPairUpdateMutation(), { from, to }).catch(noop);
  }
}

/**
 * To change both sides, call this first with `skipRequest` and then convertFormSetTo: one request
 * saves the finished pair.
 */
export function convertFormSetFrom(form: ConvertForm, ticker: string, options?: SetOptions): void {
  convertFormSet(form, From, ticker, options);
}

export function convertFormSetTo(form: ConvertForm, ticker: string): void {
  convertFormSet(form, To, ticker);
}
