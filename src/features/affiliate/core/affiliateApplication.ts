/*
 * Holds the validation of the affiliate application's steps and turns the finished answers into a
 * sales request. Personal data and countries have plain schemas, while the last step needs rules
 * that span several fields. The collected parts are then flattened into the sales fields, which
 * the caller sends with a separate function, so building them involves no request.
 */
import { z } from 'zod';
import {
  SalesField,
  type SalesFields,
  salesRequestMake,
} from '#/features/vipProgram/core/salesRequest';
import { envRegion } from '#/shared/env/utils/envRegion';
import { t } from '#/shared/localization/t';
import type { EnumValue } from '#/shared/other/core/EnumValue';

export const ContactType = { Telegram: 'Telegram', WhatsApp: 'WhatsApp' } as const;
export type ContactType = EnumValue<typeof ContactType>;

export type AffiliateRegisterData = {
  accountName?: string;
  email: string;
  /** The first name. */
  fullName: string;
  lastName: string;
  messenger: string;
  phone: string;
};

export type AffiliateRegisterCountries = {
  residenceCountryCode: string;
  marketingCountryCodes: string[];
};

/**
 * The message is a function, so it is translated when a check fails and not when the module loads.
 */
const required = { error: () => t('validation.required') };
/**
 * Trimming comes before the length check, so a value of spaces counts as empty.
 */
const filled = z.string().trim().min(1, required);

/**
 * The pipes run the format check just when the value is filled, so a blank field gets the required
 * message alone. A phone is a plus and 7 to 15 digits: `+1234567` passes, `+123456` and `+1
 * 234567` do not.
 */
export const affiliatePersonalSchema = z.object({
  accountUsername: z.string().trim(),
  contact: z.string(),
  email: filled.pipe(z.email({ error: () => t('validation.email') })),
  fullName: filled,
  lastName: filled,
  phone: filled.pipe(
    z.string().regex(/^\+\d{7,15}$/, { error: () => t('affiliateProgram.register.phoneInvalid') }),
  ),
});
export type AffiliatePersonalValues = z.infer<typeof affiliatePersonalSchema>;

export const affiliateCountriesSchema = z.object({
  residenceCountryCode: filled,
  marketingCountryCodes: z.array(z.string()).min(1, required),
});

const text = z.string().trim().optional();
const box = z.boolean().optional();

/**
 * The fields are optional in the shape so that missing answers get through to the refinement,
 * which can then mark them together under their own paths.
 */
export const affiliateSchema = z
  .object({
    items: z.array(z.object({ link: text })).optional(),
    address: text,
    contentType: text,
    avgReachPosts: text,
    numOfSubscribers: text,
    terms: box,
    acceptWarning: box,
    processingPersonalData: box,
    commercialEmails: box,
  })
  .superRefine((values, context) => {
    const mark = (path: (string | number)[], message = t('validation.required')) =>
      context.addIssue({ code: 'custom', message, path });
    // Finds the first blank link only, so an applicant sees one such mark at a time. -1 stands for
    // no items or no blank one.
    const blank = values.items?.findIndex(({ link }) => link === '') ?? -1;
    if (blank >= 0) mark(['items', blank, 'link']);
    // The main address may be left out once there is at least one item in the list.
    if (!values.address && !values.items?.length) mark(['address']);
    for (const field of ['contentType', 'avgReachPosts', 'numOfSubscribers'] as const) {
      if (!values[field]) mark([field]);
    }
    // Unticked boxes get an empty message: the path marks them without a text. `commercialEmails`
    // is not checked at all, so it may stay unticked.
    if (!values.acceptWarning) mark(['acceptWarning'], '');
    if (!values.terms) mark(['terms'], '');
    // The region is read on each validation, and this consent is demanded only where the agreement
    // is extended.
    if (envRegion().auth.affiliateAgreementIsExtended && !values.processingPersonalData) {
      mark(['processingPersonalData'], '');
    }
  });
export type AffiliateSocialValues = z.infer<typeof affiliateSchema>;

type Application = {
  person: AffiliateRegisterData;
  countries: AffiliateRegisterCountries;
  social: AffiliateSocialValues;
  /** The business department that sent the user. */
  department?: string;
};

/**
 * The phone goes under the key of the chosen messenger, and the other messenger's key is left out.
 * Further links precede the main address, and empty ones are dropped: `b.example` and `a.example`
 * become `b.example, a.example`.
 */
export function affiliateLeadFields({ countries, department, person, social }: Application) {
  const links = [...(social.items ?? []).map(({ link }) => link), social.address];
  // Whatever is not WhatsApp counts as Telegram, including an empty or unknown value.
  const messenger = person.messenger === ContactType.WhatsApp ? 'WhatsApp' : 'Telegram';
  return {
    [SalesField[messenger]]: person.phone,
    [SalesField.AccountName]: person.accountName ?? '',
    [SalesField.AvgReachPosts]: social.avgReachPosts ?? '',
    [SalesField.BusinessDepId]: department || undefined,
    [SalesField.ContentType]: social.contentType,
    [SalesField.Email]: person.email,
    [SalesField.FirstName]: person.fullName,
    [SalesField.LastName]: person.lastName,
    [SalesField.MarketingCountry]: countries.marketingCountryCodes.join(', '),
    [SalesField.NumberOfSubscribers]: social.numOfSubscribers ?? '',
    [SalesField.ResidenceCountry]: countries.residenceCountryCode,
    [SalesField.SocialMedia]: links.filter(Boolean).join(', '),
  };
}

export function affiliateSalesRequest(fields: SalesFields): Promise<void> {
  return salesRequestMake('AffiliateLanding', fields);
}
