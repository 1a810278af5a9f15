/*
 * Turns a password field's error and dirty flag into badges. Failed rules show as critical badges,
 * a changed field without an error gets one success badge, and an untouched one lists the rules in
 * neutral badges. An error that belongs to no listed rule is shown by `FieldError` instead.
 */
import { View } from 'react-native';
import { t } from '#/shared/localization/t';
import { Styles } from '../../core/style/Styles';
import { BadgeCritical, BadgeDefault, BadgeSuccess } from '../badge/badges';
import { FieldError } from '../field/FieldError';
import type { SchemaField, SchemaFieldError } from './useSchemaField';

type PasswordBadgesProps = {
  fieldState: Pick<SchemaField<unknown>, 'error' | 'isDirty'>;
};

const RULES = ['password.chips.8chars', 'password.chips.lowercase', 'password.chips.capital'];

/**
 * A rule's entry may be one text, a list of texts or a boolean, so lists are flattened and all but
 * texts dropped. Without `types` the result is empty.
 */
function ruleMessages({ types = {} }: SchemaFieldError): string[] {
  return Object.values(types)
    .flat()
    .filter((message) => typeof message === 'string')
    .slice(0, 3);
}

/** What a password still has to meet, or that it is good. */
export function PasswordBadges({ fieldState: { error, isDirty } }: PasswordBadgesProps) {
  const failed = error ? ruleMessages(error) : [];
  // A server's refusal set by `setErrors` has a message but no `types`, so it lands here and also
  // holds back the success badge.
  const other = error?.message && !failed.includes(error.message) ? error.message : undefined;
  const isUntouched = !failed.length && !other && !isDirty;
  return (
    <>
      {other && <FieldError />}
      <View style={styles.row}>
        {failed.map((message) => (
          <BadgeCritical key={message} size="s">
            <BadgeCritical.Text>{t(message)}</BadgeCritical.Text>
          </BadgeCritical>
        ))}
        {!failed.length && !other && isDirty && (
          <BadgeSuccess size="s">
            <BadgeSuccess.Text>{t('validation.allGood')}</BadgeSuccess.Text>
          </BadgeSuccess>
        )}
        {isUntouched &&
          RULES.map((rule) => (
            <BadgeDefault key={rule} size="s">
              <BadgeDefault.Text>{t(rule)}</BadgeDefault.Text>
            </BadgeDefault>
          ))}
      </View>
    </>
  );
}

const styles = Styles.create({ row: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 } });
