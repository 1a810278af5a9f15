import type { RegisterAnswer } from '#/features/auth/core/api/authContract';
import { register } from '#/features/auth/core/api/register';
import { getPublicKeyQuery } from '#/features/auth/core/sealing/getPublicKeyQuery';
import { publicKeyEnsure } from '#/features/auth/core/sealing/publicKeyEnsure';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import type { RegistrationInput } from './registrationBodyMake';

/** Sealing takes heavy code, which only the last step needs. */
const bodyMakeLoad = () => import('./registrationBodyMake');

/** Gives the operation that registers with e-mail and password. */
export function useRegister() {
  const { data: publicKey } = useQuery(getPublicKeyQuery());
  return async (input: RegistrationInput) => {
    const { registrationBodyMake } = await bodyMakeLoad();
    const body = registrationBodyMake(input, publicKey || (await publicKeyEnsure()));
    return httpExecute<RegisterAnswer>(register(body));
  };
}
