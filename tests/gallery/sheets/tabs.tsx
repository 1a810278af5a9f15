/*
 * Compares three tab families in four sizes, with mixed content and stretched to the full width.
 * `Row`, `Mixed` and `Stretched` take the family as a component, so the same markup runs against
 * each of them. Every instance holds its own selection and can be pressed without affecting the
 * others; a separate radio group with text blocks closes the page.
 */
import Star from 'lucide-react-native/icons/star';
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import {
  BadgeInfo,
  BadgeSimple,
  Icon,
  TabFilter,
  type TabMember,
  TabNavigation,
  TabRadio,
  TabSimple,
  type TabSize,
  Text,
} from '#/shared/designSystem';

const SIZES: TabSize[] = ['s', 'm', 'l', 'xl'];
const TITLES = ['All', 'Crypto', 'Stablecoins', 'Stocks', 'Metals', 'New', 'Gainers', 'Losers'];

/**
 * Tab values are the indexes as strings, so the initial `'1'` selects "Crypto". `count` must be at
 * least 2 for that tab to exist.
 */
function Row({ Tab, size, count }: { Tab: TabMember; size: TabSize; count: number }) {
  const [value, setValue] = useState('1');
  return (
    <Tab.Container onValueChange={setValue} selectedValue={value} size={size}>
      {TITLES.slice(0, count).map((title, index) => (
        <TabSimple key={title} Tab={Tab} title={title} value={String(index)} />
      ))}
    </Tab.Container>
  );
}

/**
 * Puts an icon, a counter and a badge inside tabs. The icon tab has no text and therefore needs an
 * accessibility label. The count of 12 is over the limit set by `maxDigits={1}`, which covers the
 * overflow form of the counter.
 */
function Mixed({ Tab }: { Tab: TabMember }) {
  const [value, setValue] = useState('orders');
  return (
    <Tab.Container onValueChange={setValue} selectedValue={value} size="l">
      <Tab accessibilityLabel="Favourites" value="favourites">
        <Icon color="accentOrange" Icon={Star} size={20} />
      </Tab>
      <Tab value="orders">
        <Tab.Title>Open orders</Tab.Title>
        <Tab.Counter count={12} maxDigits={1} />
      </Tab>
      <Tab value="bots">
        <Tab.Title>Bots</Tab.Title>
        <BadgeSimple Badge={BadgeInfo} size="s" text="New" />
      </Tab>
    </Tab.Container>
  );
}

/**
 * Two short titles leave spare width, which makes the effect of `shouldStretchHorizontal` easy to
 * see.
 */
function Stretched({ Tab, size }: { Tab: TabMember; size: TabSize }) {
  const [value, setValue] = useState('buy');
  return (
    <Tab.Container
      onValueChange={setValue}
      selectedValue={value}
      shouldStretchHorizontal
      size={size}
    >
      <TabSimple Tab={Tab} title="Buy" value="buy" />
      <TabSimple Tab={Tab} title="Sell" value="sell" />
    </Tab.Container>
  );
}

/**
 * `Object.entries` on the shorthand object yields each family together with its name, which
 * becomes both heading and key.
 */
export default function Sheet() {
  const [currency, setCurrency] = useState('BTC');
  // Size `s` shows all eight titles and the other sizes the first four. The closing group is
  // controlled by `currency`, and just its second option includes a `Dot`, so the two layouts can
  // be compared side by side.
  return (
    <ScrollView contentContainerStyle={{ padding: 16, gap: 20 }}>
      {Object.entries({ TabFilter, TabNavigation, TabRadio }).map(([name, Tab]) => (
        <View key={name} style={{ gap: 12 }}>
          <Text variant="h4">{name}</Text>
          {SIZES.map((size) => (
            <Row count={size === 's' ? 8 : 4} key={size} size={size} Tab={Tab} />
          ))}
          <Mixed Tab={Tab} />
          <Stretched size="m" Tab={Tab} />
        </View>
      ))}
      <TabRadio.Container onValueChange={setCurrency} selectedValue={currency}>
        <TabRadio value="BTC">
          <TabRadio.TextBlock subTitle="0.02415 BTC" title="BTC" />
        </TabRadio>
        <TabRadio value="ETH">
          <TabRadio.TextBlock subTitle="1.2 ETH" title="ETH" />
          <TabRadio.Dot />
        </TabRadio>
      </TabRadio.Container>
    </ScrollView>
  );
}
