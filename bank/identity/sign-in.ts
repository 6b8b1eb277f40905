import { passwordsOf } from '../features/password';
import { Bank } from '../frame/bank';
import { passwordAttempts, User } from '../frame/people';

/** Returns the user if the password is right. Wrong passwords are counted together with those of the bank's own log-in. */
export function signIn(bank: Bank, login = '', password = ''): User | undefined {
  const user = bank.user(login);
  if (!user || user.attemptsLeft <= 0) return undefined;
  const isRight = passwordsOf(bank).isRight(login, password);
  user.attemptsLeft = isRight ? passwordAttempts : user.attemptsLeft - 1;
  return isRight ? user : undefined;
}
