import { FAULT } from '#/platform/faultReveal';
import { t, translationExists } from '#/shared/localization/t';
import { useAnnounced } from '../hooks/useAnnounced';
import { Text, type TextProps } from '../text/Text';
import { useFieldOf } from './FieldContext';
import { fieldLabelVariant } from './fieldSize';

type FieldErrorProps = TextProps & {
  /** For forms without room to spare: the line is only there with an error. */
  collapses?: boolean;
};

/** The line under a field. It is there without an error too, so that nothing moves when one comes. */
export function FieldError({ children, collapses = false, ...props }: FieldErrorProps) {
  const { error, id, size } = useFieldOf('Error');
  const own = error && translationExists(error) ? t(error) : error;
  useAnnounced(own);
  if (collapses && !error) return null;
  return (
    <Text
      color="conditionError"
      nativeID={`${id}error`}
      testID="Error"
      variant={fieldLabelVariant(size)}
      {...(error && FAULT)}
      {...props}
    >
      {children ?? (own || ' ')}
    </Text>
  );
}
