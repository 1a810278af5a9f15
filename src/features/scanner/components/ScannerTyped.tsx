import { useState } from 'react';
import { View } from 'react-native';
import { FieldInputSimple, Styles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { ScannedCode } from './ScannerCamera';

/** In development, a code can be typed where there is no camera to hold one in front of. */
export function ScannerTyped({ onScan }: { onScan: (codes: ScannedCode[]) => void }) {
  const [value, setValue] = useState('');
  return (
    <View style={styles.typed}>
      <FieldInputSimple
        label={t('scanner.typed.label')}
        onChangeText={setValue}
        onSubmitEditing={() => onScan([{ value }])}
        testID="ScannerTyped"
        value={value}
      />
    </View>
  );
}

const styles = Styles.create({
  typed: { bottom: 32, left: 16, position: 'absolute', right: 16 },
});
