import { getFactsVersion } from 'corvane/core/storage/changes';
import { encrypt } from 'corvane/core/utils/encrypt';
import { guid } from 'corvane/core/utils/guid';
import { toSortedJson } from 'corvane/core/utils/object.utils';
import { appendQueryParams } from './append-query-params';
import { isRead, RequestOptionsArgs } from './models/request-options-args';
import { RequestOwner } from './running-task-container';

/**
 * Names a request so that equal ones can share an answer. Requests with the same token are equal; without a token, their method, address,
 * parameters, body and kind of answer have to be equal.
 * Requests of different sessions or companies never share an answer, as the user would see another company's list. A read doesn't join one
 * that began before a change either: it would bring back what the user has just changed.
 */
export function getLockToken(options: RequestOptionsArgs, { session, company }: RequestOwner): string {
  const owner = `${session}/${options.headers?.get('clientId') || company}`;
  return `${options.token || describe(options)}@${owner}${isRead(options) ? `#${getFactsVersion()}` : ''}`;
}

function describe({ method, url = '', params, data, responseType = 'json' }: RequestOptionsArgs): string {
  const address = `${method} ${responseType} ${appendQueryParams(url, params)}`;
  if (data === undefined || data === null) return address;
  // Only the body's hash: it may hold secrets.
  return isPlain(data) ? `${address} ${encrypt(toSortedJson(data), 'sha256')}` : guid();
}

/** Files and forms become `{}` as JSON, so two different ones would look equal. */
function isPlain(value: unknown): boolean {
  if (typeof value !== 'object' || value === null) return typeof value !== 'function';
  if (Array.isArray(value)) return value.every(isPlain);
  const isBinary = ArrayBuffer.isView(value) || /^\[object (?!Object|Date)/.test(Object.prototype.toString.call(value));
  return !isBinary && Object.values(value).every(isPlain);
}
