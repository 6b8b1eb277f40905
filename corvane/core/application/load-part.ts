import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { lostAnswer } from 'corvane/core/http-requests/name-failure';
import { loadAnew } from './load-anew';

/** A file of the app couldn't be fetched. When the caller doesn't handle it, the app's error handler tells the user. */
export class MissingPartError extends ErrorModel {
  constructor(failure: unknown, isOutdated: boolean) {
    super();
    this.ErrorText = isOutdated ? 'Приложение обновилось. Обновите страницу' : lostAnswer;
    this.OriginError = failure;
    this.IsTold = isOutdated;
  }
}

/**
 * Loads a part of the app from a file of its own when it is needed. When an update has removed that file, the page reloads with the new
 * version, and callers needn't report the failure.
 */
export async function loadPart<T>(load: () => Promise<T>): Promise<T> {
  try {
    return await load();
  } catch (failure) {
    throw new MissingPartError(failure, loadAnew(location.pathname + location.search, failure));
  }
}
