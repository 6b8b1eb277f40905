import { errors, Provider } from 'oidc-provider';

import { encrypt } from 'corvane/core/utils/encrypt';
import { GrantTypes } from 'corvane/security/oauth/grant-types';

import { Bank } from '../frame/bank';
import { User } from '../frame/people';
import { signIn } from './sign-in';
import { Vouchers } from './vouchers';

/** The bank's own app as a client of the identity service. The client of a real bank is in the app's settings. */
export const ownClient = { client_id: 'business', client_secret: 'only for the local bank' };

interface GrantForm {
  username?: string;
  password?: string;
  code?: string;
  auth_data?: string;
}

/** Additional grants that only the bank's own app uses. Each returns the user, or undefined if the data are wrong. */
export function addBankGrants(provider: Provider, bank: Bank, vouchers: Vouchers): void {
  // The app identifies the user by the beginning of the login's hash.
  const findByHash = (name?: string) => bank.users.find(({ login }) => encrypt(login).slice(0, 10) === name);
  const grants: Partial<Record<GrantTypes, (form: GrantForm) => User | undefined>> = {
    [GrantTypes.password]: ({ username, password }) => signIn(bank, username, password),
    [GrantTypes.auth_link]: ({ username, code }) => vouchers.take(code, bank.user(username ?? '')),
    [GrantTypes.kw]: ({ username }) => findByHash(username),
    [GrantTypes.on_behalf_of]: ({ username, auth_data = '' }) => vouchers.take(readVoucher(auth_data), findByHash(username)),
  };

  for (const [name, find] of Object.entries(grants)) {
    provider.registerGrantType<GrantForm>(
      name,
      async (context) => {
        const { client, params } = context.oidc;
        const accountId = find(params)?.login;
        if (!accountId) throw new errors.InvalidGrant('Неверный логин или пароль');

        const grant = new provider.Grant({ accountId, clientId: client.clientId });
        grant.addOIDCScope('openid');
        const holder = { accountId, client, grantId: await grant.save(), gty: name, scope: 'openid' };
        const accessToken = new provider.AccessToken(holder);
        context.body = {
          access_token: await accessToken.save(),
          refresh_token: await new provider.RefreshToken(holder).save(),
          expires_in: accessToken.expiration,
          token_type: 'Bearer',
        };
      },
      ['username', 'password', 'token', 'code', 'auth_data', 'provider', 'scope'],
    );
  }
}

function readVoucher(authData: string): string | undefined {
  try {
    return (JSON.parse(Buffer.from(authData, 'base64').toString()) as { voucher?: string }).voucher;
  } catch {
    return undefined;
  }
}
