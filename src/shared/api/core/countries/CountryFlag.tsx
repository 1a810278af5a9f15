/*
 * Shows a country's flag from the region's CDN, cut to a circle. The country code, in lower case,
 * names the SVG file, so the case of the given code doesn't matter.
 */
import { Image, View } from 'react-native';
import { Styles } from '#/shared/designSystem/core/style/Styles';
import { useStyles } from '#/shared/designSystem/core/style/useStyles';
import { envRegion } from '#/shared/env/utils/envRegion';

function countryFlagAddress(code: string): string {
  return `${envRegion().cdnUrl}/static/img/flags/${code.toLowerCase()}.svg`;
}

/** A country's flag in a round frame. */
export function CountryFlag({ code, size = 24 }: { code: string; size?: number }) {
  const styles = useStyles(stylesSheet);
  // The picture is 4:3 and wider than its frame: at size 24 it is 32 by 24, and the centred frame
  // with radius 12 hides 4 on either side.
  return (
    <View style={[styles.frame, { borderRadius: size / 2, height: size, width: size }]}>
      <Image
        source={{ uri: countryFlagAddress(code) }}
        style={{ height: size, width: (size * 4) / 3 }}
      />
    </View>
  );
}

const stylesSheet = Styles.create(({ theme: { color } }) => ({
  frame: {
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    // Until the picture is there.
    backgroundColor: color.bgLayer2,
  },
}));
