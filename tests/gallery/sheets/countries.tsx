/*
 * Shows the country picker twice without a server: once with only a placeholder, once holding a
 * chosen country. While the module loads, the exchange engine's country list is reshaped and given
 * to the api runtime as the answer to every plain request. Both pickers write to the same state
 * but only the second reads it, so a choice made in either one appears in the second.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { useState } from 'react';
import { View } from 'react-native';
import { CountrySelect } from '#/shared/api/core/countries/CountrySelect';
import type { Country } from '#/shared/api/core/countries/countriesQuery';
import { apiRuntimeReplace } from '#/shared/api/core/http/apiRuntime';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { ModalProvider } from '#/shared/designSystem/components/modal/ModalProvider';
import { countries } from '../../../exchange/engine/countries';

/**
 * For a well-formed code that it doesn't know, `of` falls back to the code itself, so the `!`
 * below holds. A malformed code throws while the module loads.
 */
const names = new Intl.DisplayNames('en', { type: 'region' });
const named = countries.map((country) => ({
  ...country,
  id: String(country.id),
  name: names.of(country.code)!,
}));

// Runs on import, before the first render, so the handlers are in place when a picker first asks
// for its list.
apiRuntimeReplace({
  onHttpRequest: async () => ({ data: named }),
  onHttpConditionalRequest: async () => undefined,
  onSessionChange: () => {},
  onSessionResume: () => {},
});

export default function Sheet() {
  // Starts on the eleventh entry. A shorter list would give undefined, which the state type
  // allows.
  const [country, setCountry] = useState<Country | undefined>(named[10]);
  return (
    <QueryClientProvider client={queryClient}>
      <ModalProvider>
        <View style={{ padding: 16, gap: 16 }}>
          <CountrySelect label="Country" placeholder="Choose" onValueChange={setCountry} />
          <CountrySelect
            label="Country"
            onValueChange={setCountry}
            testID="Chosen"
            value={country}
          />
        </View>
      </ModalProvider>
    </QueryClientProvider>
  );
}
