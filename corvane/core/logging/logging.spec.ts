/*
 * Checks the way of a failed request into the log: which failures are written, what is removed
 * from them, and that logging never alters the failure itself. The interceptor is tested with a
 * fake logger, the targets with a spied console and a stubbed `fetch`. The settings live in the
 * shared `LoggerOptions.Instance`, which one of the tests changes.
 */
import { HttpErrorResponse, HttpRequest } from '@angular/common/http';
import { Platform } from '@ionic/angular';
import { throwError } from 'rxjs';

import { ConsoleLogTarget } from './console-log-target';
import { LogLevels } from './log-levels';
import { LoggerOptions } from './logger.options';
import { LoggerService } from './logger.service';
import { LoggingInterceptor } from './logging.interceptor';
import { truncateMessage } from './truncate-message';
import { keepOptions } from 'corvane/core/options/keep-options.testing';

keepOptions(LoggerOptions.Instance);

describe('the log of failed requests', () => {
  // Sends one failing request through the real interceptor and returns the spy that stands for the
  // logger. It also checks in each case that the subscriber gets the very same failure.
  // `throwError` fails synchronously, so nothing has to be awaited.
  function logged(status: number, url: string, write = vi.fn()): typeof write {
    const platform = { is: (name: string): boolean => name === 'ios' } as Partial<Platform> as Platform;
    const interceptor = new LoggingInterceptor({ enabled: true, write } as Partial<LoggerService> as LoggerService, platform);
    const failure = new HttpErrorResponse({ status, url });
    const fail = vi.fn();
    interceptor.intercept(new HttpRequest('GET', url), { handle: () => throwError(() => failure) }).subscribe({ error: fail });
    expect(fail).toHaveBeenCalledWith(failure);
    return write;
  }

  // The last column is the number of writes. `/event` is excluded with any status, so its 500
  // isn't written, but a 409 is excluded only at certain addresses.
  it.each([
    [401, 'https://bank/accounts', 0],
    [461, 'https://bank/corp/login', 0],
    [409, 'https://bank/corp/security/authentication/additional', 0],
    [409, 'https://bank/accounts', 1],
    [500, 'https://bank/event', 0],
    [500, 'https://bank/accounts', 1],
  ])('%i from %s', (status, url, expected) => expect(logged(status, url)).toHaveBeenCalledTimes(expected));

  it('holds no codes from the query', () => {
    const write = logged(500, 'https://bank/confirm?code=1234&password=secret');
    // Angular puts the address into the message of the failure. This check shows that something
    // was logged, so the next one can't pass merely because the log is empty.
    expect(JSON.stringify(write.mock.calls)).toContain('https://bank/confirm');
    expect(JSON.stringify(write.mock.calls)).not.toMatch(/1234|secret/);
  });

  it('never changes the outcome when the log itself fails', () => {
    // In development mode the interceptor reports the broken log by a warning. The real check is
    // the `expect` inside `logged`.
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    logged(
      500,
      'https://bank/accounts',
      vi.fn(() => {
        throw new Error();
      }),
    );
  });
});

describe('log targets', () => {
  it('print what is severe enough, in one line', () => {
    const print = vi.spyOn(console, 'log').mockImplementation(() => {});
    const target = new ConsoleLogTarget();
    target.setupLogTarget({ logLevel: LogLevels.ERROR, settings: { logPrefix: 'BANK' } });
    target.write(LogLevels.WARN, 'dropped');
    target.write(LogLevels.ERROR, 'short', 'long', { endpoint: 'https://bank', app_name: 'Velmora' });

    expect(print.mock.calls).toEqual([['[BANK][ERROR]: ', 'short', 'long', 'endpoint=https://bank', 'app_name=Velmora']]);
  });

  it('send their failures nowhere: the log server gets messages past the application transport', () => {
    // The rejection must be caught by the target, as nobody awaits the request.
    const fetch = vi.fn().mockRejectedValue(new Error('offline'));
    vi.stubGlobal('fetch', fetch);
    // Comes before `new LoggerService()`, whose constructor picks the targets. The console has no
    // entry here, so only the log server's target is created.
    LoggerOptions.setOptions({
      logTargets: { graylog: { logLevel: LogLevels.ERROR, settings: { url: 'https://log', maxFullMessageLength: 10 } } },
    });
    new LoggerService().write(LogLevels.ERROR, 'short', '12345678901', { app_name: 'Velmora' });
    vi.unstubAllGlobals();

    expect(fetch).toHaveBeenCalledOnce();
    // The text has 11 characters and the limit is 10, so 7 are kept and three dots follow.
    expect(JSON.parse(fetch.mock.calls[0][1].body)).toMatchObject({
      short_message: 'short',
      full_message: '1234567...',
      level: 3,
      _app_name: 'Velmora',
    });
    // Exactly 10 characters still fit. This relies on the limit set above.
    expect(truncateMessage('1234567890')).toBe('1234567890');
  });

  it('keep their settings when an option says nothing', () => {
    // An empty list is also a given value: it replaces the built-in exclusions, and the second
    // call, which names none, leaves it empty.
    const options = new LoggerOptions({ minimumLogLevel: LogLevels.WARN, loggingExclusions: [] });
    options.setOptions({ minimumLogLevel: LogLevels.EMERGENCY });
    expect([options.MinimumLogLevel, options.LoggingExclusions]).toEqual([LogLevels.WARN, []]);
  });
});
