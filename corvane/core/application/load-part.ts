import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { lostAnswer } from 'corvane/core/http-requests/name-failure';
import { loadAnew } from './load-anew';

/** A file of the app that couldn't be fetched. Where nobody takes it, the app's error handler tells of it. */
export class MissingPartError extends ErrorModel {
  constructor(failure: unknown, isOutdated: boolean) {
    super();
    this.ErrorText = isOutdated ? 'Приложение обновилось. Обновите страницу' : lostAnswer;
    this.OriginError = failure;
    this.IsTold = isOutdated;
  }
}

/**
 * Loads what comes in a file of its own, only when it is wanted. When that file has gone with the version that this window runs,
 * the page comes back with the new one, and whoever waits for the file has nothing more to tell.
 */
export async function loadPart<T>(load: () => Promise<T>): Promise<T> {
  try {
    return await load();
  } catch (failure) {
    throw new MissingPartError(failure, loadAnew(location.pathname + location.search, failure));
  }
}
