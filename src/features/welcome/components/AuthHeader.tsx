import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Styles } from '#/shared/designSystem';
import { NavigationHeader } from '#/shared/navigation/components/NavigationHeader';
import { AUTH_GESTURE_ENABLED } from '../utils/authConstants';
import { WelcomeLanguageSelect } from './WelcomeLanguageSelect';

type AuthHeaderProps = {
  /** In place of going back one screen. */
  onBack?: () => void;
  onLanguagePress?: () => void;
  /** Stands before the language. */
  right?: ReactNode;
};

/** The header of the sign-in screens, drawn over their backdrop. */
export function AuthHeader({ onBack, onLanguagePress, right }: AuthHeaderProps) {
  return (
    <NavigationHeader
      color="accentWhite"
      gestureEnabled={AUTH_GESTURE_ENABLED}
      onBack={onBack}
      overlaysContent
      right={
        <View style={styles.right}>
          {right}
          <WelcomeLanguageSelect asModal contentColor="accentWhite" onPress={onLanguagePress} />
        </View>
      }
    />
  );
}

const styles = Styles.create({ right: { alignItems: 'center', flexDirection: 'row', gap: 16 } });
