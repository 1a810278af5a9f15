import LockKeyhole from 'lucide-react-native/icons/lock-keyhole';
import { useReducer } from 'react';
import { useScreenFocusChange } from '#/features/auth/utils/useScreenFocusChange';
import {
  type FieldInputPasswordProps,
  FormFieldInputPassword,
  type FormTextInputProps,
} from '#/shared/designSystem';

/** Takes a password. One that was made visible is hidden again when the user leaves for a while. */
export function AuthPasswordField<Values>({
  autoFocus,
  ...props
}: FormTextInputProps<Values, FieldInputPasswordProps>) {
  const [leaveCount, leaveCountUp] = useReducer((count: number) => count + 1, 0);
  useScreenFocusChange(leaveCountUp);
  return (
    <FormFieldInputPassword
      autoFocus={autoFocus && leaveCount === 0}
      IconLeft={LockKeyhole}
      // A new field begins hidden.
      key={leaveCount}
      size="xl"
      {...props}
    />
  );
}
