import Server from 'lucide-react-native/icons/server';
import { ButtonIcon, ButtonPlain } from '#/shared/designSystem';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

const LONG_PRESS = 400;

/** Opens the developer settings, or with a long press the choice of servers. */
export function DevServerSelectButton() {
  const navigation = useNavigation();
  return (
    <ButtonIcon
      accessibilityLabel="SelectEnv"
      Button={ButtonPlain}
      delayLongPress={LONG_PRESS}
      hitSlop={16}
      Icon={Server}
      onLongPress={() => navigation.navigate('DevServerSelect')}
      onPress={() => navigation.navigate('DeveloperSettings')}
      testID="HomeHeaderSelectEnv"
    />
  );
}
