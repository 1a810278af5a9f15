/*
 * Tells whether the environment's user agreement region is Georgia or Turkey, reading the
 * environment afresh on each call.
 */
import { EnvRegionId } from '#/shared/env/core/EnvRegion';
import { envAuth } from '#/shared/env/utils/envRegion';

export function authRegisterRegionIsGe(): boolean {
  return envAuth().authUserAgreementRegion === EnvRegionId.Georgia;
}

export function authRegisterRegionIsTr(): boolean {
  return envAuth().authUserAgreementRegion === EnvRegionId.Turkey;
}
