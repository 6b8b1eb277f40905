import { HttpBackend, HttpClient } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { MissingTranslationHandler, MissingTranslationHandlerParams, TranslateLoader, TranslateParser } from '@ngx-translate/core';
import { catchError, Observable, of } from 'rxjs';

/** The dictionaries are the app's own files: they go past the interceptors, which speak to the bank. */
@Injectable()
export class DictionaryLoader implements TranslateLoader {
  private readonly _client: HttpClient;

  constructor(backend: HttpBackend) {
    this._client = new HttpClient(backend);
  }

  getTranslation(language: string): Observable<Record<string, string>> {
    // Without its dictionary the app still speaks Russian.
    return this._client.get<Record<string, string>>(`Content/i18n/${language}.json`).pipe(catchError(() => of({})));
  }
}

/** A Russian text is its own translation; only its gaps are to be filled. */
@Injectable()
export class RussianTextHandler implements MissingTranslationHandler {
  constructor(private readonly _parser: TranslateParser) {}

  handle({ key, interpolateParams }: MissingTranslationHandlerParams): string {
    return this._parser.interpolate(key, interpolateParams) ?? key;
  }
}
