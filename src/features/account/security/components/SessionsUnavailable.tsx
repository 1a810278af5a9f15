/*
 * Lays out a full screen with a centred icon, heading and text, and puts the buttons passed as
 * children in a horizontal row at the bottom.
 */
import type { ReactElement, ReactNode } from 'react';
import { Screen, Text } from '#/shared/designSystem';

type SessionsUnavailableProps = {
  /**
   * A ready element and not a component, so the caller decides its size and colour.
   */
  Icon: ReactElement;
  title: string;
  text: string;
  /** The buttons. */
  children?: ReactNode;
};

/** Stands for a screen whose feature or item isn't available. */
export function SessionsUnavailable({ Icon, title, text, children }: SessionsUnavailableProps) {
  return (
    <Screen testID="SessionsUnavailable">
      <Screen.Content
        contentContainerStyle={{ alignItems: 'center', gap: 6, justifyContent: 'center' }}
      >
        {Icon}
        <Text.Heading style={{ textAlign: 'center' }} variant="h3">
          {title}
        </Text.Heading>
        <Text style={{ textAlign: 'center' }}>{text}</Text>
      </Screen.Content>
      <Screen.ButtonContainer horizontal>{children}</Screen.ButtonContainer>
    </Screen>
  );
}
