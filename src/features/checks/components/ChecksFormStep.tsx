/*
 * Lays out one step of a check form: a header with an optional progress bar, a heading, an
 * explanation, the step's own fields and a button area. The other exports are pieces for those
 * slots: a submit button bound to a form handle, a digits-only code field and a selectable option.
 * They keep no state themselves, so values and selection stay with the form or the parent.
 */
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Rect, Svg } from 'react-native-svg';
import { useScreenshotSecureScreen } from '#/features/security/utils/screenshot/useScreenshotSecureScreen';
import {
  ChoiceRow,
  FormFieldInputSimple,
  type FormFieldProps,
  type FormHandle,
  FormSubmitButton,
  Row,
  Screen,
  SPACE,
  Text,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { NavigationHeader } from '#/shared/navigation/components/NavigationHeader';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { CHECK_CODE_LENGTH } from '../core/checkRules';

const BAR = { width: 32, height: 2, gap: 2 };

type ChecksFormStepIndicatorProps = { count: number; value: number; style?: StyleProp<ViewStyle> };

/**
 * Bars whose zero-based place is below `value` get the accent colour: step 2 of 3 fills places 0
 * and 1 and leaves place 2 in the border colour.
 */
function ChecksFormStepIndicator({ count, style, value }: ChecksFormStepIndicatorProps) {
  const { color } = useTheme();
  const places = Array.from({ length: count }, (_, index) => index);
  // No gap follows the last bar, so one is taken off the width: three bars give 3 * (32 + 2) - 2 =
  // 100. The sum needs a count of at least 1, as 0 would give -2.
  return (
    <View style={[{ alignSelf: 'center' }, style]}>
      <Svg height={BAR.height} width={count * (BAR.width + BAR.gap) - BAR.gap}>
        {places.map((place) => (
          <Rect
            key={place}
            fill={place < value ? color.accentBlue : color.borderHover}
            height={BAR.height}
            rx={BAR.height / 2}
            width={BAR.width}
            x={place * (BAR.width + BAR.gap)}
          />
        ))}
      </Svg>
    </View>
  );
}

type ChecksFormStepProps = {
  /** Which step this is, from 1, and of how many. */
  step?: [value: number, count: number];
  title: string;
  text: string;
  children: ReactNode;
  button?: ReactNode;
};

/** One screen of writing or claiming a check. */
export function ChecksFormStep({ button, children, step, text, title }: ChecksFormStepProps) {
  return (
    <Screen testID={useRoute().name}>
      <NavigationHeader>
        {step && <ChecksFormStepIndicator count={step[1]} value={step[0]} />}
      </NavigationHeader>
      <Screen.Content contentContainerStyle={{ gap: SPACE.s }}>
        <Text.Heading>{title}</Text.Heading>
        <Text style={{ marginBottom: SPACE.l }}>{text}</Text>
        {children}
      </Screen.Content>
      <Screen.ButtonContainer>{button}</Screen.ButtonContainer>
    </Screen>
  );
}

export function ContinueButton<Values>(props: { disabled?: boolean; form: FormHandle<Values> }) {
  return <FormSubmitButton {...props} testID="Submit" text={t('global.action.continue')} />;
}

/** Six digits, which the browser neither remembers nor suggests. */
export function CheckCodeField<Values>(props: FormFieldProps<Values> & { label: string }) {
  // Called by the field itself, so a screen that asks for a code gets this without a call of its
  // own.
  useScreenshotSecureScreen();
  // The caller's props are spread first, so the settings after them win and can't be loosened from
  // outside.
  return (
    <FormFieldInputSimple
      {...props}
      autoComplete="off"
      filter="digits"
      maxLength={CHECK_CODE_LENGTH}
      placeholder={'0'.repeat(CHECK_CODE_LENGTH)}
      size="l"
      testID={`CheckCode/${String(props.name)}`}
    />
  );
}

type CheckChoiceProps = {
  title: string;
  text: string;
  isSelected: boolean;
  disabled?: boolean;
  onPress: () => void;
  testID: string;
};

/** One of a few options, each with its explanation. */
export function CheckChoice({ text, title, ...choice }: CheckChoiceProps) {
  return (
    <ChoiceRow {...choice}>
      <Row.TextBlock subTitle={text} title={title} />
    </ChoiceRow>
  );
}
