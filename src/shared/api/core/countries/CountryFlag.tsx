import { Image, View } from 'react-native';
import { Styles } from '#/shared/designSystem/core/style/Styles';
import { useStyles } from '#/shared/designSystem/core/style/useStyles';
import { envRegion } from '#/shared/env/utils/envRegion';

function countryFlagAddress(code: string): string {
  return `${envRegion().cdnUrl}/static/img/flags/${code.toLowerCase()}.svg`;
}

/** A country's flag in a round frame. */
export function CountryFlag({ code }: { code: string }) {
  const styles = useStyles(stylesSheet);
  return (
    <View style={styles.frame}>
      <Image source={{ uri: countryFlagAddress(code) }} style={styles.flag} />
    </View>
  );
}

const stylesSheet = Styles.create(({ theme: { color } }) => ({
  frame: {
    width: 24,
    height: 24,
    borderRadius: 12,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    // Until the picture is there.
    backgroundColor: color.bgLayer2,
  },
  flag: { width: 32, height: 24 },
}));
