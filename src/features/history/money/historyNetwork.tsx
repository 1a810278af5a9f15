/*
 * Draws the row that names a record's network, with a round icon beside the name. The icon's
 * address is derived from the name, and a drawn glyph takes its place once loading has failed.
 */
import Network from 'lucide-react-native/icons/network';
import { useState } from 'react';
import { View } from 'react-native';
import { Picture } from '#/platform/Picture';
import { ICON_SIZE_DEFAULT, Icon, Row, Styles, useTheme } from '#/shared/designSystem';
import { envServer } from '#/shared/env/utils/envServer';
import { t } from '#/shared/localization/t';

type PaymentNetworkIconProps = { network: string; size?: number };

/** The network's picture, or a plain one when it doesn't load. */
function PaymentNetworkIcon({ network, size = ICON_SIZE_DEFAULT }: PaymentNetworkIconProps) {
  // Keeps the address that failed, not a flag. When the network changes, the new address no longer
  // matches and its picture is tried without any reset.
  const [failed, setFailed] = useState<string>();
  const { accentSpace } = useTheme().color;
  // Encoding keeps the name within one path segment: 'A/B' becomes 'A%2FB'.
  const source = `${envServer().bff}/v1/static/network/${encodeURIComponent(network)}.png`;
  const shape = { borderRadius: size / 2, height: size, width: size };
  if (source !== failed) {
    return <Picture onError={() => setFailed(source)} source={source} style={shape} />;
  }
  // Reuses the picture's shape, so the row doesn't shift; at size 20 the glyph is 12.
  return (
    <View style={[shape, styles.default, { backgroundColor: accentSpace }]}>
      <Icon color="accentWhite" Icon={Network} size={size * 0.6} />
    </View>
  );
}

export function HistoryRowNetwork({ network }: { network: string }) {
  return (
    <Row>
      <Row.Item position="start">
        <Row.Title>{t('history.network')}</Row.Title>
      </Row.Item>
      <Row.Item position="end">
        <PaymentNetworkIcon network={network} />
        <Row.Text testID="HistoryNetwork">{network}</Row.Text>
      </Row.Item>
    </Row>
  );
}

const styles = Styles.create({ default: { alignItems: 'center', justifyContent: 'center' } });
