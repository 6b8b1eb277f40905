import { HttpHeaders } from '@angular/common/http';

/** The answer of one request. Status and headers are unset when the value didn't come as an HTTP answer. */
export class ResponseModel {
  StatusCode?: number;
  Headers?: HttpHeaders;
  Data: unknown;
}
