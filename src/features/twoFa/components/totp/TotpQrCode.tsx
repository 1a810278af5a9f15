import { create } from 'qrcode';
import { View } from 'react-native';
import { Path, Svg } from 'react-native-svg';
import { RADIUS, Styles, useStyles } from '#/shared/designSystem';

/** Light squares around the code, without which scanners don't find it. */
const MARGIN = 4;

/** Drawn here, since the key must not travel to a service that draws pictures. */
export function TotpQrCode({ text }: { text: string }) {
  const styles = useStyles(sheet);
  const { data, size } = create(text, { errorCorrectionLevel: 'M' }).modules;
  const dark = Array.from(data, (isDark, index) =>
    isDark ? `M${index % size} ${Math.floor(index / size)}h1.05v1.05h-1.05z` : '',
  ).join('');
  const side = size + 2 * MARGIN;
  return (
    <View style={styles.card}>
      <Svg height={176} viewBox={`${-MARGIN} ${-MARGIN} ${side} ${side}`} width={176}>
        <Path d={dark} fill="black" />
      </Svg>
    </View>
  );
}

const sheet = Styles.create(({ theme }) => ({
  card: {
    alignSelf: 'center',
    backgroundColor: theme.color.accentWhite,
    borderRadius: RADIUS.m,
    overflow: 'hidden',
  },
}));
