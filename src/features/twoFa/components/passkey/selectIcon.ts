/*
 * Maps a transport string of a passkey to a drawing and a label for its chip. Fixed technical
 * names are written out, the others are translated on each call.
 */
import Bluetooth from 'lucide-react-native/icons/bluetooth';
import Cable from 'lucide-react-native/icons/cable';
import Fingerprint from 'lucide-react-native/icons/fingerprint-pattern';
import Monitor from 'lucide-react-native/icons/monitor';
import MonitorSmartphone from 'lucide-react-native/icons/monitor-smartphone';
import Nfc from 'lucide-react-native/icons/nfc';
import ScanFace from 'lucide-react-native/icons/scan-face';
import type { IconDrawing } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

type Transport = { Icon: IconDrawing; text: string };

/** How a passkey reaches the device that asks for it. */
export function selectIcon(transport: string): Transport {
  // The match is exact and case-sensitive: `Face ID` finds its case, `face id` ends in the
  // default.
  switch (transport) {
    case 'ble':
    case 'bluetoothlowenergy':
      return { Icon: Bluetooth, text: 'BLE' };
    case 'bluetoothclassic':
      return { Icon: Bluetooth, text: 'BLUETOOTH' };
    case 'cable':
      return { Icon: Cable, text: t('account.passkey.passkeys.icons.cable') };
    case 'Face ID':
      return { Icon: ScanFace, text: 'Face ID' };
    case 'hybrid':
      return { Icon: MonitorSmartphone, text: t('account.passkey.passkeys.icons.crossDevice') };
    case 'nfc':
      return { Icon: Nfc, text: 'NFC' };
    case 'Touch ID':
      return { Icon: Fingerprint, text: 'Touch ID' };
    // Shares its drawing with `cable`, so only the text tells the two apart.
    case 'usb':
      return { Icon: Cable, text: t('account.passkey.passkeys.icons.securityKey') };
    // Takes `internal` as well as strings not listed above, so a new transport never leaves a chip
    // empty.
    default:
      return { Icon: Monitor, text: t('account.passkey.passkeys.icons.internal') };
  }
}
