import { t } from '#/shared/localization/t';
import { ButtonSimple } from '../button/ButtonSimple';
import { ButtonPlainLink } from '../button/buttons';

type FieldMaxButtonProps = { disabled?: boolean; onPress: () => void; testID: string };

/** In an amount's field: fills it with all that there is. */
export function FieldMaxButton(props: FieldMaxButtonProps) {
  return <ButtonSimple {...props} Button={ButtonPlainLink} size="s" text={t('field.max')} />;
}
