/*
 * Turns the state of a password field into a row of badges. Errors held by the field come first
 * and hide everything else; without them the unmet rules are listed, and a single success badge
 * appears once none is left. The rules come from the shared password validator, checked again on
 * each render.
 */
import { View } from 'react-native';
import {
  BadgeCritical,
  BadgeDefault,
  BadgeSimple,
  BadgeSuccess,
  type FormError,
  type FormFieldName,
  type FormFieldProps,
  Styles,
  useFormFieldAs,
} from '#/shared/designSystem';
import { password } from '#/shared/designSystem/components/formHeadless/formValidators';
import { t } from '#/shared/localization/t';

type AuthPasswordBadgesProps<Values> = FormFieldProps<Values, FormFieldName<Values>> & {
  errorTestID?: string;
};

const ERRORS_SHOWN = 3;

/** The rules that a password doesn't meet yet, as message keys. */
function rulesUnmet(value: string | undefined): string[] {
  // An untouched field is checked as an empty text, so the rules show before anything is typed.
  const { error } = password.safeParse(value ?? '');
  return error ? error.issues.map(({ message }) => message) : [];
}

/** What a new password still needs while it is typed, and what is wrong with it once it was sent. */
export function AuthPasswordBadges<Values>({
  errorTestID,
  ...field
}: AuthPasswordBadgesProps<Values>) {
  const { errors, value } = useFormFieldAs<string | undefined, Values>(field);

  // A plain string is shown as it is, while an error object carries a message key that still has
  // to be translated.
  const textOf = (error: Exclude<FormError, null | undefined | false>) =>
    typeof error === 'string' ? error : t(error.message ?? '');
  // Empty entries go before the cut: of five entries with one undefined, four remain and three are
  // shown.
  const texts = errors.flatMap((error) => (error ? textOf(error) : [])).slice(0, ERRORS_SHOWN);
  const unmet = rulesUnmet(value);

  return (
    <View accessibilityLiveRegion="polite" style={styles.row}>
      {texts.map((text, index) => (
        <BadgeSimple
          Badge={BadgeCritical}
          key={text}
          size="s"
          testID={errorTestID && `${errorTestID}-${index}`}
          text={text}
        />
      ))}
      {texts.length === 0 &&
        unmet.map((rule) => (
          <BadgeSimple Badge={BadgeDefault} key={rule} size="s" text={t(rule)} />
        ))}
      {texts.length === 0 && unmet.length === 0 && (
        <BadgeSimple Badge={BadgeSuccess} size="s" text={t('validation.allGood')} />
      )}
    </View>
  );
}

const styles = Styles.create({ row: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 } });
