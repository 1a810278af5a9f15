import type { ReactNode } from 'react';
import type { ViewProps } from 'react-native';
import type { IconDrawing } from '../icon/Icon';
import { AlertWarning } from './alerts';
import type { AlertMember } from './alertVariant';

export type AlertSimpleProps = ViewProps & {
  /** The tone, in place of a warning. */
  Alert?: AlertMember;
  Icon?: IconDrawing;
  title?: ReactNode;
  text?: ReactNode;
};

/** A whole alert: icon and title, then the text, then the buttons. */
export function AlertSimple({
  Alert = AlertWarning,
  Icon,
  title,
  text,
  children,
  ...props
}: AlertSimpleProps) {
  return (
    <Alert {...props}>
      <Alert.Header>
        {Icon && <Alert.Icon Icon={Icon} />}
        <Alert.Title>{title}</Alert.Title>
      </Alert.Header>
      {text ? <Alert.Text>{text}</Alert.Text> : null}
      {children ? <Alert.ButtonContainer>{children}</Alert.ButtonContainer> : null}
    </Alert>
  );
}
