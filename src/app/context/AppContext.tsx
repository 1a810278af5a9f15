import type { ReactNode } from 'react';
import { LocalizationContext } from '#/shared/localization/LocalizationContext';
import { FeaturesContext } from '#/shared/other/features/FeaturesContext';
import { ApiContext } from './ApiContext';
import { DesignSystemContext } from './DesignSystemContext';

/** What every screen stands on, in the app and in the home-screen widget. */
export function AppContext({ children }: { children: ReactNode }) {
  return (
    <FeaturesContext>
      <ApiContext>
        <DesignSystemContext>
          <LocalizationContext>{children}</LocalizationContext>
        </DesignSystemContext>
      </ApiContext>
    </FeaturesContext>
  );
}
