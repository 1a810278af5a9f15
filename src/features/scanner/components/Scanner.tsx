/*
 * Decides what stands in the scanner's place by the state of the camera permission. An error shows
 * its panel, "denied" shows the way to the settings, and any other status, "restricted" too, opens
 * the camera. While the status is unknown nothing is drawn.
 */
import { useState } from 'react';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { Styles } from '#/shared/designSystem';
import { cameraPermissionQuery } from '../core/cameraPermissionQuery';
import { ScannerCamera, type ScannerCameraProps } from './ScannerCamera';
import { ScannerError } from './ScannerError';
import { ScannerPermission } from './ScannerPermission';

/** Reads codes with the camera, once the user lets it. */
export function Scanner({ style, ...props }: ScannerCameraProps) {
  // Passed as an initializer, so the query config is made once per mount and stays the same object
  // between renders.
  const [permissionQuery] = useState(cameraPermissionQuery);
  const { data: status, error } = useQuery(permissionQuery);
  const centred = [styles.centred, style];

  if (error) return <ScannerError error={error} style={centred} />;
  if (!status) return null;
  return status === 'denied' ? (
    <ScannerPermission style={centred} />
  ) : (
    <ScannerCamera {...props} style={style} />
  );
}

const styles = Styles.create({
  centred: { alignItems: 'center', flex: 1, justifyContent: 'center' },
});
