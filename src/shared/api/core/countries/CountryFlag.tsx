import { Image, View } from 'react-native';
import { Styles } from '#/shared/designSystem/core/style/Styles';
import { envRegion } from '#/shared/env/utils/envRegion';

export function countryFlagAddress(code: string): string {
  return `${envRegion().cdnUrl}/static/img/flags/${code.toLowerCase()}.svg`;
}

/** A country's flag in a round frame. */
export function CountryFlag({ code }: { code: string }) {
  return (
    <View style={styles.frame}>
      <Image source={{ uri: countryFlagAddress(code) }} style={styles.flag} />
    </View>
  );
}

const styles = Styles.create({
  frame: {
    width: 24,
    height: 24,
    borderRadius: 12,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  flag: { width: 32, height: 24 },
});
