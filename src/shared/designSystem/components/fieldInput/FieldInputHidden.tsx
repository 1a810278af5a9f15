/*
 * Pairs a text input with an eye button through one shared state: whether the characters can be
 * read. They start hidden, each press of the button flips that, and a call from the app state's
 * subscription hides them again.
 */
import { useEffect, useState } from 'react';
import { appStateSubscribe } from '#/platform/appState';
import { FOCUS_STAYS } from '#/platform/focusedInput';
import { t } from '#/shared/localization/t';
import { Styles } from '../../core/style/Styles';
import { ButtonPlainSecondary } from '../button/buttons';
import { FieldButton } from '../field/FieldButton';
import { FieldInput, type FieldInputProps } from '../field/FieldInput';
import { makeEyeIcon } from '../formSchema/makeEyeIcon';

/** An input whose characters are hidden until the user asks to see them. */
export function FieldInputHidden({ value, ...props }: FieldInputProps) {
  const [isVisible, setIsVisible] = useState(false);
  // It stays unreadable among the recent apps.
  useEffect(() => appStateSubscribe(() => setIsVisible(false)), []);
  // `secureTextEntry` and `style` come after the spread, so a caller can't reveal the characters,
  // and a style that it passes is dropped.
  return (
    <>
      <FieldInput
        autoCapitalize="none"
        autoComplete="current-password"
        textRead={null}
        {...props}
        secureTextEntry={!isVisible}
        style={!isVisible && !!value && styles.hidden}
        value={value}
      />
      <FieldButton
        {...FOCUS_STAYS}
        accessibilityLabel={t(isVisible ? 'field.password.hide' : 'field.password.show')}
        Button={ButtonPlainSecondary}
        onPress={() => setIsVisible(!isVisible)}
      >
        <ButtonPlainSecondary.Icon Icon={makeEyeIcon(isVisible)} size={20} />
      </FieldButton>
    </>
  );
}

/**
 * Used for hidden text that isn't empty, so the placeholder of an empty field keeps its usual
 * spacing.
 */
const styles = Styles.create({ hidden: { letterSpacing: 3 } });
