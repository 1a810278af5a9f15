/*
 * Shows the markets tab: a header with a button to the search screen, and below it the tabbed
 * lists, where choosing a market opens its chart in the mode that the list passes along. The
 * route's parameters are copied into state, and the lists get that copy. New parameters replace it
 * and raise a counter that serves as the content's key, so React mounts the content afresh.
 */
import Search from 'lucide-react-native/icons/search';
import { useState } from 'react';
import { View } from 'react-native';
import {
  ButtonIcon,
  removeInsets,
  ScreenTab,
  Styles,
  Text,
  TOUCH_AREA_MIN,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useTabRoute } from '#/shared/navigation/tab/useTabRoute';
import { useNavigationRouteConsume } from '#/shared/navigation/utils/useNavigationRouteConsume';
import { MarketsScreenContent } from '../components/list/MarketsScreenContent';
import { useMarketListTabs } from '../core/list/useMarketListTabs';

function MarketsTab() {
  const styles = useStyles(sheet);
  const navigation = useNavigation();
  const route = useTabRoute<'Markets'>();
  // A link into the open screen begins anew, with its own tab.
  const [start, setStart] = useState({ count: 0, params: route.params });
  // Parameters are compared by identity, so those that the state began with cause no restart. A
  // new object does, even with equal contents: the count goes from 0 to 1, and whatever state the
  // content held is dropped.
  useNavigationRouteConsume(route, () => {
    if (route.params !== start.params) setStart({ count: start.count + 1, params: route.params });
  });
  return (
    <>
      <View style={styles.header}>
        <Text.Heading>{t('tabs.markets')}</Text.Heading>
        <ButtonIcon
          Icon={Search}
          accessibilityLabel={t('markets.search.title')}
          onPress={() => navigation.navigate('SearchMarkets')}
          size="s"
          testID="Markets/search"
        />
      </View>
      <MarketsScreenContent
        key={start.count}
        onSelect={({ market }, mode) => navigation.navigate('Chart', { market, mode })}
        params={start.params}
        tabs={useMarketListTabs()}
      />
    </>
  );
}

/** What is traded and at which price. */
export function MarketsScreen() {
  const { screen } = useStyles(sheet);
  return (
    <ScreenTab testID="Markets">
      <View style={screen}>
        <MarketsTab />
      </View>
    </ScreenTab>
  );
}

/**
 * The screen itself pads only the top, so the header adds the left and right insets on its own.
 */
const sheet = Styles.create(({ insets, theme }) => ({
  // The list reaches all edges but the top one.
  screen: {
    ...removeInsets({ insets }, {}, { noBottom: true, noHorizontal: true, noTop: true }),
    backgroundColor: theme.color.bgLayer1,
    flex: 1,
    paddingTop: insets.top,
  },
  header: {
    alignItems: 'center',
    flexDirection: 'row',
    height: TOUCH_AREA_MIN,
    justifyContent: 'space-between',
    paddingLeft: insets.left,
    paddingRight: insets.right,
  },
}));
