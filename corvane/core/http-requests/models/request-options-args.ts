import { HttpHeaders } from '@angular/common/http';

import { ContentType } from './content-type';

export type HttpMethod = 'GET' | 'POST' | 'PUT' | 'DELETE' | 'PATCH';
export type ResponseType = 'json' | 'text' | 'blob';

/** What a caller may set for a request; the request service sets `url` and `method`. */
export interface RequestOptionsArgs {
  url?: string;
  method?: HttpMethod;
  /** The parameters of the query; unset values aren't sent. */
  params?: object;
  /** `clientId` names the company of the request, `timeout` its limit in seconds. */
  headers?: HttpHeaders;
  /** Locked calls with one token share one running request. */
  token?: string;
  responseType?: ResponseType;
  contentType?: ContentType;
  withCredentials?: boolean;
  data?: unknown;
  /** A read that sends its question as a body. */
  isQuery?: boolean;
}

/** Whether the request changes nothing at the bank. */
export const isRead = ({ isQuery, method }: RequestOptionsArgs): boolean => method === 'GET' || !!isQuery;
