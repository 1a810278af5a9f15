import { mappedLocale } from '#/shared/localization/mappedLocale';
import { languageGet } from '#/shared/localization/t';
import { recordsWhole } from '../answers/recordsWhole';
import { httpExecute } from '../http/httpExecute';
import { queryConfigMake } from '../query/queryConfigMake';
import { queryKeyMake } from '../query/queryKeyMake';

export type Country = {
  id: string;
  /** In the user's language. */
  name: string;
  /** Two letters; names the flag picture. */
  code: string;
  alpha3code: string;
  /** Whether verification accepts residents of this country. */
  kycAllowed: boolean;
  /** For example "+44". */
  phoneCode: string;
};

/** All countries, in the order of the exchange. */
export function countriesQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(countriesQuery),
    queryFn: async () => {
      const countries = await httpExecute<Country[]>({
        method: 'GET',
        url: { path: `/v2/countries?locale=${mappedLocale(languageGet())}` },
      });
      return recordsWhole(countries, ['alpha3code', 'code', 'id'], ({ code }) => ({
        kycAllowed: true,
        name: code,
        phoneCode: '+',
      }));
    },
    enabled: true,
  });
}
