/*
 * Lays out the text fields of the design system in one scrolling page: first every size and state
 * of the simple field, then the ready-made fields, then a group built from the parts of `Field`.
 * Fields that should accept typing go through `Held` or `Search`, which keep the text in their own
 * state. The others get a fixed value or none, and the drop lists do nothing when pressed.
 */
import Mail from 'lucide-react-native/icons/mail';
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { ButtonPlainLink } from '#/shared/designSystem/components/button/buttons';
import { Field } from '#/shared/designSystem/components/field/Field';
import type { FieldSize } from '#/shared/designSystem/components/field/fieldSize';
import { FieldDropList } from '#/shared/designSystem/components/fieldInput/FieldDropList';
import { FieldInputArea } from '#/shared/designSystem/components/fieldInput/FieldInputArea';
import { FieldInputEmailCode } from '#/shared/designSystem/components/fieldInput/FieldInputEmailCode';
import { FieldInputPassword } from '#/shared/designSystem/components/fieldInput/FieldInputPassword';
import { FieldInputSearch } from '#/shared/designSystem/components/fieldInput/FieldInputSearch';
import {
  FieldInputSimple,
  type FieldInputSimpleProps,
} from '#/shared/designSystem/components/fieldInput/FieldInputSimple';
import { FieldInputTotp } from '#/shared/designSystem/components/fieldInput/FieldInputTotp';
import { SvgCoin } from '#/shared/designSystem/components/icon/SvgCoin';
import { Text } from '#/shared/designSystem/components/text/Text';
import { noop } from '#/shared/other/core/noop';

/**
 * Each size becomes a row with an empty and a filled field. The size is also the React key, so it
 * mustn't appear twice.
 */
const SIZES: FieldSize[] = ['s', 'm', 'l', 'xl'];

/**
 * Turns `value` into a starting value: it's read on the first render only, and later changes to
 * the prop have no effect. The default of an empty string keeps the input controlled from the
 * start. `onChangeText` and `value` come after the spread, so a caller can't override them, while
 * `label`, `error`, `filter` and the children pass through untouched.
 */
function Held({ value: initial = '', ...props }: FieldInputSimpleProps) {
  const [value, setValue] = useState(initial);
  return <FieldInputSimple {...props} onChangeText={setValue} value={value} />;
}

/**
 * The same idea as `Held` for the search field. It's used once with no text and once with "USDT",
 * to show both looks.
 */
function Search({ value: initial }: { value: string }) {
  const [value, setValue] = useState(initial);
  return <FieldInputSearch onChangeText={setValue} placeholder="Search coins" value={value} />;
}

export default function Sheet() {
  // Only one field has `autoFocus`; a second one would compete for the focus and change the
  // picture. The maximum 0.0000012 has seven decimal places, one fewer than the `maxPrec` of 8 on
  // the same field. The message sits in braces because a quoted JSX attribute would show `\n` as
  // two characters instead of breaking the line. Its counter is typed by hand: 70 characters, the
  // line break and 5 more make 76, so change both together.
  return (
    <ScrollView contentContainerStyle={{ padding: 16, gap: 8 }}>
      <Text variant="h4">Sizes and states</Text>
      {SIZES.map((size) => (
        <View key={size} style={{ flexDirection: 'row', gap: 12 }}>
          <Held label={`Size ${size}`} placeholder="0.00" size={size} style={{ flex: 1 }} />
          <Held label="Filled" size={size} style={{ flex: 1 }} value="0.0512">
            <Field.Text>BTC</Field.Text>
          </Held>
        </View>
      ))}
      <Held autoFocus label="Focused" size="l" testID="Focused" value="1,250.00" filter="decimal" />
      <Held error="validation.required" label="Error" placeholder="Name" size="l" />
      <Held disabled label={<Field.LabelMax label="Disabled" max={0.25} />} size="l" value="0.25">
        <Field.Text>ETH</Field.Text>
      </Held>
      <Held
        filter="decimal"
        label={<Field.LabelMax label="Amount" max={0.0000012} />}
        maxPrec={8}
        size="l"
        testID="Amount"
      >
        <Field.Text>BTC</Field.Text>
        <Field.Button Button={ButtonPlainLink}>
          <ButtonPlainLink.Text>Max</ButtonPlainLink.Text>
        </Field.Button>
      </Held>
      <Text variant="h4">Ready-made fields</Text>
      <FieldInputSimple IconLeft={Mail} label="Email" placeholder="you@example.com" size="xl" />
      <FieldInputEmailCode label="Email code" placeholder="000000" />
      <FieldInputTotp error="The code is wrong" label="Authenticator code" value="123456" />
      <FieldInputPassword label="Password" size="l" value="secretSecret" />
      <Search value="" />
      <Search value="USDT" />
      <FieldDropList label="Currency" onPress={noop} placeholder="Choose" size="l" />
      <FieldDropList label="Currency" onPress={noop} size="l" value="USDT">
        <Field.Icon Icon={SvgCoin} />
      </FieldDropList>
      <FieldDropList disabled label="Disabled" onPress={noop} size="l" value="USDT" />
      <FieldInputArea
        label="Message"
        placeholder="What happened?"
        value={'First line of a longer message that needs more room than one line has.\nThird'}
      >
        <Text color="textHint" variant="body-s">
          76 / 500
        </Text>
      </FieldInputArea>
      <Field size="l">
        <Field.Label>Price range</Field.Label>
        <Field.Group>
          <Field.Group.Item position="start">
            <Field.Input placeholder="From" />
          </Field.Group.Item>
          <Field.Group.Item position="middle">
            <Field.Text>–</Field.Text>
          </Field.Group.Item>
          <Field.Group.Item position="end" style={{ flex: 1 }}>
            <Field.Input placeholder="To" />
          </Field.Group.Item>
        </Field.Group>
      </Field>
    </ScrollView>
  );
}
