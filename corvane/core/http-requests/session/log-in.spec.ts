/*
 * Runs both ways of logging in against one local bank that is started for the whole suite. Each
 * case ends the session that the setup has opened, then tries a wrong and a right password.
 * Reading the companies shows whether a session exists.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of } from 'rxjs';

import { UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { LocalBank } from 'corvane/core/http-requests/local-bank.testing';
import { UserModuleOptions } from 'corvane/user/models/user-module.options';
import { LoginDto, StatefullRequestService } from './statefull-request.service';

describe('a log-in at the local bank', () => {
  let bank: LocalBank;
  beforeAll(async () => (bank = await LocalBank.start()));
  afterAll(() => bank.stop());

  it.each<[string, (user: LoginDto) => Promise<boolean>]>([
    ['Basic', (user) => firstValueFrom(TestBed.inject(StatefullRequestService).authenticateBasic(user))],
    ['Digest', (user) => firstValueFrom(TestBed.inject(StatefullRequestService).authenticateDigest(user))],
  ])('opens a session with %s, and none for a wrong password', async (_, signIn) => {
    const requests = await bank.signIn();
    const readCompanies = () => firstValueFrom(requests.get(UserModuleOptions.Instance.EndPoints.GetCompany));
    // With this stub, forgetting the user succeeds at once and leaves the store alone.
    Object.assign(TestBed.inject(UserCredentialsService), { clear: () => of(undefined) });
    await firstValueFrom(TestBed.inject(StatefullRequestService).logoutInternal());
    // Without this check, a session left over from the setup could make the last read succeed.
    await expect(readCompanies()).rejects.toMatchObject({ StatusCode: 401 });
    await expect(signIn({ login: 'demo', password: 'wrong' })).rejects.toMatchObject({ StatusCode: 401, ErrorCode: 1010 });

    expect(await signIn({ login: 'demo', password: 'demo' })).toBe(true);
    expect(await readCompanies()).toMatchObject({ StatusCode: 200 });
  });
});
