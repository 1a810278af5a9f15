import { fetchInitial } from '#/platform/networkLog';
import { randomId } from '#/platform/randomId';
import { httpSearchParamsIntoString } from '#/shared/api/core/http/httpSearchParamsIntoString';
import { envServer } from '#/shared/env/utils/envServer';

/** The fields of a lead. A custom one is sent under the identifier that the settings give it. */
export const SalesField = {
  Email: 'email',
  Encoding: 'encoding',
  FirstName: 'first_name',
  LastName: 'last_name',
  LeadSource: 'lead_source',
  RequestKey: 'idempotency-key',
  WhatsApp: 'mobile',

  AccountName: 'accountName',
  AvgReachPosts: 'avgReachPosts',
  BalanceSize: 'balanceSize',
  BusinessDepId: 'businessDepId',
  Comment: 'comment',
  ContentType: 'contentType',
  MarketingCountry: 'marketingCountry',
  NumberOfSubscribers: 'numberOfSubscribers',
  ResidenceCountry: 'residenceCountry',
  SocialMedia: 'socialMedia',
  Telegram: 'telegram',
  TradingVolume: 'tradingVolume',
  UtmCampaign: 'utmCampaign',
  UtmMedium: 'utmMedium',
  UtmSource: 'utmSource',
  WhatsAppVip: 'whatsAppVip',
} as const;

/** A field without a value is left out. */
export type SalesFields = Record<string, string | undefined>;

/** Keys of the applications whose answer hasn't come. Sent again, each is still the same one. */
const unansweredKeys = new Map<string, string>();

/**
 * Hands an application to the sales team. It rejects when it can't be sent, or when nobody at the app's
 * own address takes it: of other services the answer can't be read. The address holds personal data, so
 * it goes past every log of requests.
 */
export async function salesRequestMake(leadSource: string, fields: SalesFields): Promise<void> {
  const { frontend, salesLead } = envServer();
  const lead: SalesFields = {
    [SalesField.Encoding]: 'UTF-8',
    [SalesField.LeadSource]: leadSource,
    oid: salesLead.organizationId,
    retUrl: frontend,
    [SalesField.UtmSource]: 'Organic',
    ...fields,
  };
  const application = JSON.stringify(lead);
  const key = unansweredKeys.get(application) ?? randomId();
  unansweredKeys.set(application, key);
  const query = httpSearchParamsIntoString(
    Object.fromEntries(
      Object.entries({ ...lead, [SalesField.RequestKey]: key }).map(([name, value]) => [
        salesLead.fieldIds[name] ?? name,
        value,
      ]),
    ),
  );
  const answer = await fetchInitial(`${salesLead.url}/servlet/servlet.WebToLead?${query}`, {
    method: 'POST',
    mode: 'no-cors',
    credentials: 'omit',
  });
  if (answer.type === 'basic' && !answer.ok) throw new Error(`[Sales] Refused: ${answer.status}`);
  unansweredKeys.delete(application);
}
