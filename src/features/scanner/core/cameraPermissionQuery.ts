/*
 * Builds the query that Scanner reads and ScannerPermission invalidates; both reach the same entry
 * because the key is made from this function.
 */
import {
  CameraRuntimeError,
  cameraPermissionGet,
  cameraPermissionRequest,
} from '#/platform/camera';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { CameraPermissionError } from './CameraPermissionError';

/** The permission to use the camera; asks the user for it where it is missing. */
export function cameraPermissionQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(cameraPermissionQuery),
    enabled: true,
    queryFn: async () => {
      try {
        const status = await cameraPermissionGet();
        // A refusal by the user is a result like any other, not an error, so Scanner tells
        // "denied" from a failure.
        return status === 'granted' ? status : await cameraPermissionRequest();
      } catch (error) {
        // Both branches give a CodeError, which ScannerError shows with its code.
        throw error instanceof CameraRuntimeError
          ? CameraPermissionError.Runtime(error)
          : CameraPermissionError.Unknown(error);
      }
    },
  });
}
