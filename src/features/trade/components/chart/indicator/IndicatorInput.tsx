/*
 * Lays out one row of an indicator's form from the flags in has: a toggle, a number or plain
 * title, and a colour button. The inputs bind to fields below name in the shared form, so edits go
 * straight into the form's values and nothing is gathered here. The colour button opens a wheel
 * under the row, which writes to the same colour field that the button's patch shows.
 */
import { useState } from 'react';
import type { Control, FieldPath, FieldValues } from 'react-hook-form';
import { View } from 'react-native';
import { Pressable, Styles, Text, Toggle, useSchemaField, useStyles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { ColorWheel } from './ColorWheel';
import { IncDecInput } from './IncDecInput';

/**
 * The caller must set has to match the record, as the flags decide what is drawn and nothing is
 * checked against the form's values.
 */
type IndicatorInputProps<Values extends FieldValues> = {
  control: Control<Values>;
  /** The part of the settings record. */
  name: string;
  /**
   * Also the spoken label of the toggle and the wheel.
   */
  title: string;
  /** Which of its values the part has. */
  has: { color: boolean; value: boolean; visible: boolean };
  /** Levels of a scale may be any number, all else begins at one. */
  isLevel: boolean;
};

/** Edits one part of an indicator's settings: whether it shows, its number and its colour. */
export function IndicatorInput<Values extends FieldValues>({
  control,
  has,
  isLevel,
  name,
  title,
}: IndicatorInputProps<Values>) {
  const styles = useStyles(sheet);
  // Kept per row, so several wheels can be open at once.
  const [isWheelOpen, setIsWheelOpen] = useState(false);
  // Builds 'length.value' from name 'length' and key 'value'. The cast is needed because name is a
  // plain string, so a misspelt name is not caught by the compiler.
  const path = (key: string) => `${name}.${key}` as FieldPath<Values>;
  // Bound even when has.visible is false, as hooks must run on every render; the same goes for the
  // colour below.
  const visible = useSchemaField<boolean, Values>({ control, name: path('visible') });
  const { handleChange: colorSet, value: color } = useSchemaField<string, Values>({
    control,
    name: path('color'),
  });
  return (
    <View style={styles.block}>
      <View style={styles.row}>
        {has.visible && (
          <View style={styles.side}>
            <Toggle
              accessibilityLabel={title}
              onValueChange={visible.handleChange}
              testID={`${name}.visible`}
              value={visible.value}
            />
          </View>
        )}
        {has.value ? (
          <IncDecInput
            control={control}
            label={title}
            name={path('value')}
            style={styles.value}
            testID={`${name}.value`}
            {...(isLevel ? { filter: 'level' } : { min: 1 })}
          />
        ) : (
          <View style={[styles.side, styles.value]}>
            <Text color="textHead">{title}</Text>
          </View>
        )}
        {has.color && (
          <View style={styles.side}>
            <Pressable
              accessibilityLabel={t('indicatorSettings.color', { name: title })}
              accessibilityRole="button"
              aria-expanded={isWheelOpen}
              hitSlop={8}
              onPress={() => setIsWheelOpen(!isWheelOpen)}
              style={styles.ring}
              testID={`${name}.color`}
            >
              <View style={[styles.patch, { backgroundColor: color }]} />
            </Pressable>
          </View>
        )}
      </View>
      {isWheelOpen && <ColorWheel accessibilityLabel={title} color={color} onChange={colorSet} />}
    </View>
  );
}

/**
 * The ring's 32 and a hitSlop of 8 on either side make a touch area of 48, as high as the row's
 * side cells.
 */
const sheet = Styles.create(({ theme }) => ({
  block: { gap: 16, overflow: 'hidden', paddingVertical: 12 },
  row: { alignItems: 'flex-end', flexDirection: 'row', gap: 16 },
  /** As high as a field, so that what stands beside it is level with it. */
  side: { height: 48, justifyContent: 'center' },
  value: { flex: 1 },
  ring: {
    alignItems: 'center',
    borderColor: theme.color.border,
    borderRadius: 16,
    borderWidth: 1,
    height: 32,
    justifyContent: 'center',
    width: 32,
  },
  patch: { borderRadius: 12, height: 24, width: 24 },
}));
