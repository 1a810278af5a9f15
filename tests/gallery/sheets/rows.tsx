/*
 * Collects the row, table, radio field and progress bar components on one scrolling page, with
 * texts chosen to strain their layout. `Rows` keeps one piece of state for its switches and
 * fields, while `Tables` is static. Both return fragments, so their blocks become direct children
 * of the scroll view.
 */
import Copy from 'lucide-react-native/icons/copy';
import Globe from 'lucide-react-native/icons/globe';
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import {
  ButtonIcon,
  ButtonInfo,
  ButtonPlainPrimary,
  ButtonPlainSecondary,
  HTable,
  Icon,
  Pressable,
  ProgressBar,
  RatioField,
  Row,
  RowSimple,
  RowToggle,
  Text,
  VTable,
} from '#/shared/designSystem';
import { noop } from '#/shared/other/core/noop';

/**
 * Long enough to overflow its row. With one line and a middle ellipsis, the start and the end of
 * the value both stay readable.
 */
const ID = '0x7f4e2a90c1d5b83e6f01a2c4d97b58e3f6';

/**
 * The first container covers plain, pressable and overflowing rows, and the second repeats the
 * idea with its own background and border. Rows that get `noop` as `onPress` do nothing when
 * pressed, but are still drawn as pressable.
 */
function Rows() {
  // One boolean drives two toggles and two radio fields, so each pair is drawn in opposite states.
  // While it is true, "Price alerts" is on and "English" is selected; once it is false, "Order
  // updates" is on and "Deutsch" is selected.
  const [isOn, setIsOn] = useState(true);
  // The cell color `#8882` is the short form with alpha: it expands to `#88888822`, a grey at
  // 34/255 or about 13% opacity, so it tints whatever background lies beneath it.
  return (
    <>
      <Row.Container>
        <RowSimple testID="Rate" text="1 BTC = 67,420.15 USDT" title="Rate" />
        <Row>
          <Row.Item position="start">
            <Row.Title>Network fee</Row.Title>
            <ButtonInfo Button={ButtonPlainSecondary} size="xs" />
          </Row.Item>
          <Row.Item position="end">
            <Row.Text>0.0001 BTC</Row.Text>
          </Row.Item>
        </Row>
        <Row onPress={noop}>
          <Row.Item position="start">
            <Row.Title>Transaction ID</Row.Title>
          </Row.Item>
          <Row.Item position="end">
            <Row.Text ellipsizeMode="middle" numberOfLines={1}>
              {ID}
            </Row.Text>
            <Icon color="textHint" Icon={Copy} size={16} />
          </Row.Item>
        </Row>
        <RowSimple
          text="Completed after 3 confirmations of the network"
          title="A label that needs a little more room than usual"
        />
      </Row.Container>
      <Row.Container backgroundColor="bg" borderColor="border">
        <RowToggle onValueChange={setIsOn} title="Price alerts" value={isOn} />
        <RowToggle onValueChange={setIsOn} title="Order updates" value={!isOn} />
        <Row onPress={noop}>
          <Row.Item position="start">
            <Icon Icon={Globe} />
            <Row.TextBlock subTitle="English" title="Language" />
          </Row.Item>
        </Row>
        <Row>
          <Row.Item position="start" style={{ flexDirection: 'column', gap: 2 }}>
            <Row.Title>0.00241 BTC</Row.Title>
            <Row.Text variant="body-s">APR: 4.2000%</Row.Text>
          </Row.Item>
          <Row.Item position="end">
            <Row.Text>12 Dec 2026 14:05</Row.Text>
          </Row.Item>
        </Row>
        <Row>
          <Row.TextBlock>
            <Row.Label>stratum+tcp://pool.example:3333</Row.Label>
            <Row.Text>Server</Row.Text>
          </Row.TextBlock>
          <Row.Content>
            <ButtonIcon Button={ButtonPlainPrimary} Icon={Copy} size="xs" />
          </Row.Content>
        </Row>
      </Row.Container>
      <Pressable onPress={noop}>
        <Row.Cell style={{ backgroundColor: '#8882', borderRadius: 16 }}>
          <Icon Icon={Globe} />
          <Text color="textHead" style={{ flex: 1 }} variant="body-l">
            Overview
          </Text>
        </Row.Cell>
      </Pressable>
      <View>
        <RatioField
          isSelected={isOn}
          onPress={() => setIsOn(true)}
          rightText="Current"
          text="English"
        />
        <RatioField isLast isSelected={!isOn} onPress={() => setIsOn(false)} text="Deutsch" />
      </View>
    </>
  );
}

/**
 * Static samples with no state. The labels serve as keys and must stay unique within the table.
 */
function Tables() {
  // Five cells in three columns leave the last line of the grid incomplete, which shows how it
  // handles a remainder. The index varies the values from 67,420.15 to 67,424.15. Progress is a
  // fraction and not a percentage: 6,200 of 10,000 gives 0.62, and 0.05 and 1 cover a nearly empty
  // and a full bar.
  return (
    <>
      <HTable columns={3}>
        {['Open', 'High', 'Low', 'Volume', 'Turnover'].map((label, index) => (
          <HTable.Cell key={label}>
            <HTable.Label>{label}</HTable.Label>
            <HTable.Value>{`67,${420 + index}.15`}</HTable.Value>
          </HTable.Cell>
        ))}
      </HTable>
      <VTable color="bgLayer1">
        <VTable.TextRow label="Available" value="1,204.50 USDT" />
        <VTable.RowButton onPress={noop}>
          <VTable.Label>In orders</VTable.Label>
          <VTable.Content style={{ alignItems: 'center', flexDirection: 'row', gap: 4 }}>
            <Text color="textHead">96.20 USDT</Text>
            <Icon color="iconSecondary" Icon={Copy} size={16} />
          </VTable.Content>
        </VTable.RowButton>
      </VTable>
      <VTable>
        <VTable.TextRow label="Maker" value="0.10%" />
        <VTable.TextRow label="Taker" value="0.15%" />
      </VTable>
      <ProgressBar.Container size="l">
        <View style={{ flexDirection: 'row', gap: 8 }}>
          <ProgressBar.Text style={{ flex: 1 }}>Trading volume</ProgressBar.Text>
          <ProgressBar.Text color="textHead">6,200 / 10,000 USDT</ProgressBar.Text>
        </View>
        <ProgressBar progress={0.62} />
      </ProgressBar.Container>
      <ProgressBar progress={0.05} />
      <ProgressBar progress={1} />
    </>
  );
}

export default function Sheet() {
  // The gap of 24 falls between each top-level block of `Rows` and `Tables`, not just between the
  // two, because fragments add no view of their own. Wrapping either in a `View` would remove the
  // spacing inside it.
  return (
    <ScrollView contentContainerStyle={{ padding: 16, gap: 24 }}>
      <Rows />
      <Tables />
    </ScrollView>
  );
}
