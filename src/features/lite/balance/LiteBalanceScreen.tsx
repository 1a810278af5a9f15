/*
 * Puts together the balance tab: a header with history actions, the total, and a card that
 * switches between two breakdowns of the funds. The chosen tab is local state, and the breakdowns
 * load their own data. Without a login, the authorization state takes the place of the whole
 * screen.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { LiteCaptureHistoryButtonSource } from '#/shared/appMode/liteCapture';
import { LiteHistoryCategory } from '#/shared/appMode/liteHistoryTarget';
import {
  ScreenStateNotAuthorized,
  SPACE,
  Styles,
  SystemBars,
  TabsSimple,
  Text,
  ThemeProvider,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { LiteScreenTab } from '../components/LiteScreenTab';
import { LiteSection, LiteTabContent } from '../components/LiteSurfaces';
import { LiteSectionHeaderActions } from '../components/liteSectionHeaders';
import { LiteTotal } from '../main/LiteMainTotal';
import { LiteBalanceTab } from './liteBalanceLists';
import { LiteBalanceCurrencies, LiteBalanceTypes } from './liteBalanceSections';

/** What the user owns, and where it lies. */
export function LiteBalanceScreen() {
  // Opens on currencies. The state is declared before the login check because hooks may not follow
  // a conditional return.
  const [tab, setTab] = useState<LiteBalanceTab>(LiteBalanceTab.Currency);
  if (!useIsLoggedIn()) {
    return (
      <ScreenStateNotAuthorized
        Screen={LiteScreenTab}
        text={t('balances.state.auth.text')}
        title={t('balances.state.auth.title')}
      />
    );
  }
  // The dark theme and the light status bar go together, and the theme covers the header but not
  // the total or the card. Just the selected breakdown is mounted, so switching drops the other
  // one along with its local state, such as a running chart animation.
  return (
    <LiteTabContent testID="LiteBalance">
      <SystemBars barStyle="light-content" />
      <ThemeProvider value="dark">
        <View style={styles.header}>
          <Text.Heading style={{ flex: 1 }} variant="h3">
            {t('lite.tab.balance')}
          </Text.Heading>
          <LiteSectionHeaderActions
            historyCategory={LiteHistoryCategory.MoneyInOut}
            historySource={LiteCaptureHistoryButtonSource.Balance}
          />
        </View>
      </ThemeProvider>
      <LiteTotal />
      <LiteSection style={styles.section}>
        <TabsSimple
          onValueChange={setTab}
          selectedValue={tab}
          shouldStretchHorizontal
          titleOf={(value) => t(`liteBalance.tab.${value}`)}
          values={Object.values(LiteBalanceTab)}
        />
        {tab === LiteBalanceTab.Currency ? <LiteBalanceCurrencies /> : <LiteBalanceTypes />}
      </LiteSection>
    </LiteTabContent>
  );
}

const styles = Styles.create({
  header: { alignItems: 'center', flexDirection: 'row', minHeight: 44, paddingHorizontal: SPACE.s },
  section: { gap: SPACE.xl },
});
