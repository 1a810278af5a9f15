/*
 * Lays out a heading with a link at its right end, and the caller's content below. It knows
 * nothing of where the link leads: the caller passes the action.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { ButtonPlainLink, ButtonSimple, SPACE, Styles, Text } from '#/shared/designSystem';

type HomeSectionProps = {
  action: string;
  children: ReactNode;
  onAction: () => void;
  testID: string;
  title: string;
};

/** A titled block of the home screen, with a way to its own screen. */
export function HomeSection({ action, children, onAction, testID, title }: HomeSectionProps) {
  // The link's text alone says little to a screen reader, so its label includes the title:
  // "Markets" and "Edit" are read as "Markets: Edit".
  return (
    <View style={{ gap: SPACE.m }}>
      <View style={styles.heading}>
        <Text.Heading variant="h4">{title}</Text.Heading>
        <ButtonSimple
          accessibilityLabel={`${title}: ${action}`}
          Button={ButtonPlainLink}
          onPress={onAction}
          size="m"
          testID={testID}
          text={action}
        />
      </View>
      {children}
    </View>
  );
}

const styles = Styles.create({
  heading: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
});
