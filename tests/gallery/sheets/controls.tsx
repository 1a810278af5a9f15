/*
 * Shows checkboxes, radios and toggles in each size, then the sliders. One state in the sheet
 * drives the enabled controls in the size rows, so pressing one changes the others with it, while
 * the disabled ones have fixed values. Each slider holds its own value in a small wrapper and
 * moves by itself.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { BinaryControlSimple } from '#/shared/designSystem/components/control/BinaryControlSimple';
import type { BinaryControlSize } from '#/shared/designSystem/components/control/binaryControlSize';
import { Checkbox } from '#/shared/designSystem/components/control/Checkbox';
import { Radio } from '#/shared/designSystem/components/control/Radio';
import { Toggle } from '#/shared/designSystem/components/control/Toggle';
import { SingleValueSlider } from '#/shared/designSystem/components/slider/SingleValueSlider';
import { Slider } from '#/shared/designSystem/components/slider/Slider';
import { Text } from '#/shared/designSystem/components/text/Text';
import { TextVirtual } from '#/shared/designSystem/components/text/TextVirtual';
import { noop } from '#/shared/other/core/noop';

const SIZES: BinaryControlSize[] = ['s', 'm', 'l', 'xl'];
/**
 * The three take the same props here, which lets one loop draw them; the names become headings and
 * labels.
 */
const CONTROLS = { Checkbox, Radio, Toggle };

/**
 * The value passed in sets only the start. The testID is made from that start too, so the slider
 * that begins at 40 stays S40 wherever it is moved.
 */
function HeldSlider({ value: initial, disabled }: { value: number; disabled?: boolean }) {
  const [value, setValue] = useState(initial);
  return <Slider disabled={disabled} onChange={setValue} testID={`S${initial}`} value={value} />;
}

function HeldStepper() {
  // Lies on one of the slider's stops: 37 steps of 10 up from 0.
  const [value, setValue] = useState(370);
  return (
    <SingleValueSlider
      maxValue={1000}
      minValue={0}
      onChange={setValue}
      step={10}
      testID="Steps"
      value={value}
    />
  );
}

export default function Sheet() {
  // In a size row the first control shows isOn and the second its opposite, so one press flips
  // both in all rows. The second has no handler and changes only by way of the first.
  const [isOn, setIsOn] = useState(true);
  // Comparing Control with the component itself adds the cases shown for one kind alone: a loading
  // Toggle and an invalid Checkbox. Their size rows therefore hold five controls and those of
  // Radio four.
  return (
    <ScrollView contentContainerStyle={{ padding: 16, gap: 24 }}>
      {Object.entries(CONTROLS).map(([name, Control]) => (
        <View key={name} style={{ gap: 12 }}>
          <Text variant="h4">{name}</Text>
          {SIZES.map((size) => (
            <View key={size} style={{ flexDirection: 'row', alignItems: 'center', gap: 24 }}>
              <Control accessibilityLabel={name} onValueChange={setIsOn} size={size} value={isOn} />
              <Control accessibilityLabel={name} size={size} value={!isOn} />
              <Control accessibilityLabel={name} enabled={false} size={size} value />
              <Control accessibilityLabel={name} enabled={false} size={size} value={false} />
              {Control === Toggle && <Toggle loading size={size} value />}
              {Control === Checkbox && <Checkbox size={size} valid={false} value={false} />}
            </View>
          ))}
          <BinaryControlSimple
            Control={Control}
            onValueChange={setIsOn}
            size="l"
            text="Get a message when an order is filled"
            title="Order updates"
            value={isOn}
          />
        </View>
      ))}
      <Checkbox.Container size="m">
        <Checkbox onValueChange={setIsOn} valid={false} value={false} />
        <Checkbox.Content>
          <Checkbox.Text>
            I have read and accept the{' '}
            <TextVirtual color="link" onPress={noop}>
              Terms of Use
            </TextVirtual>{' '}
            and the way my data is used
          </Checkbox.Text>
        </Checkbox.Content>
      </Checkbox.Container>
      <HeldSlider value={0} />
      <HeldSlider value={40} />
      <HeldSlider value={100} />
      <HeldSlider disabled value={50} />
      <HeldStepper />
    </ScrollView>
  );
}
