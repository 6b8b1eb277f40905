import { HttpHeaders } from '@angular/common/http';

import { ContentType } from './content-type';

export type HttpMethod = 'GET' | 'POST' | 'PUT' | 'DELETE' | 'PATCH';
export type ResponseType = 'json' | 'text' | 'blob';

/** What a caller may say about a request; the request service fills `url` and `method`. */
export interface RequestOptionsArgs {
  url?: string;
  method?: HttpMethod;
  /** The query by name; an unset value is not sent. */
  params?: object;
  /** `clientId` names the company of the request, `timeout` its limit in seconds. */
  headers?: HttpHeaders;
  /** Locked calls with one token share one running request. */
  token?: string;
  responseType?: ResponseType;
  contentType?: ContentType;
  withCredentials?: boolean;
  data?: unknown;
  /** Its body only says what is wanted. */
  isQuery?: boolean;
}

/** Whether it changes nothing at the bank. */
export const isRead = ({ isQuery, method }: RequestOptionsArgs): boolean => method === 'GET' || !!isQuery;
