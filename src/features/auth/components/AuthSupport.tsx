/*
 * Shows a centred question above a small button that opens the Support screen. The question is
 * rendered as it comes, so callers pass it already translated.
 */
import { View } from 'react-native';
import { ButtonPlain, ButtonSimple, SPACE, Styles, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

/** For those who have lost what the panel asks for: `question` names it. */
export function AuthSupport({ question }: { question: string }) {
  const navigation = useNavigation();
  return (
    <View style={styles.support}>
      <Text style={styles.question}>{question}</Text>
      <ButtonSimple
        Button={ButtonPlain}
        onPress={() => navigation.navigate('Support')}
        size="s"
        testID="AuthSupport"
        text={t('auth.state.support')}
      />
    </View>
  );
}

/**
 * The top margin belongs to the block, so callers can put it straight below their last button.
 */
const styles = Styles.create({
  question: { textAlign: 'center' },
  support: { alignItems: 'center', marginTop: SPACE.xl },
});
