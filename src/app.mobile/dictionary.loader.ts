import { HttpBackend, HttpClient } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { MissingTranslationHandler, MissingTranslationHandlerParams, TranslateLoader, TranslateParser } from '@ngx-translate/core';
import { catchError, Observable, of } from 'rxjs';

import { keepSumsWhole } from 'corvane/core/utils/number.utils';

/** The dictionaries are the app's own files: they go past the interceptors, which speak to the bank. */
@Injectable()
export class DictionaryLoader implements TranslateLoader {
  private readonly _client: HttpClient;

  constructor(backend: HttpBackend) {
    this._client = new HttpClient(backend);
  }

  getTranslation(language: string): Observable<Record<string, string>> {
    // Without a dictionary the app shows its Russian texts.
    return this._client.get<Record<string, string>>(`Content/i18n/${language}.json`).pipe(catchError(() => of({})));
  }
}

interface ComposedText {
  pattern: RegExp;
  translation: string;
}

/**
 * Returns texts without a translation unchanged, as they are Russian, and only fills in their parameters.
 *
 * A text that was put together with a number or a name is in the dictionary with numbered gaps: "Осталось {{0}} ₽". The parts in
 * the gaps are translated, too.
 */
@Injectable()
export class RussianTextHandler implements MissingTranslationHandler {
  private _dictionary?: object;
  private _composed: ComposedText[] = [];

  constructor(private readonly _parser: TranslateParser) {}

  handle(params: MissingTranslationHandlerParams): string {
    return keepSumsWhole(this._write(params));
  }

  private _write({ key, interpolateParams, translateService }: MissingTranslationHandlerParams): string {
    const dictionary = translateService.getTranslations(translateService.getCurrentLang() ?? '') as Record<string, string>;
    return this._compose(key, dictionary) ?? this._parser.interpolate(key, interpolateParams) ?? key;
  }

  /** A gap may hold a composed text itself. */
  private _compose(text: string, dictionary: Record<string, string>): string | undefined {
    for (const { pattern, translation } of this._getComposed(dictionary)) {
      const pieces = pattern.exec(text)?.slice(1);
      if (!pieces) continue;
      const say = (piece: string) => dictionary[piece] ?? this._compose(piece, dictionary) ?? piece;
      return translation.replace(/\{\{(\d)\}\}/g, (_, index: string) => say(pieces[Number(index)]));
    }
    return undefined;
  }

  /** Longer patterns come first, as they match more exactly. */
  private _getComposed(dictionary: Record<string, string> = {}): ComposedText[] {
    if (this._dictionary === dictionary) return this._composed;
    this._dictionary = dictionary;
    this._composed = Object.entries(dictionary)
      .filter(([text]) => text.includes('{{0}}'))
      .map(([text, translation]) => ({ pieces: text.split(/\{\{\d\}\}/), translation }))
      .sort((one, other) => other.pieces.join('').length - one.pieces.join('').length)
      .map(({ pieces, translation }) => ({
        pattern: new RegExp(`^${pieces.map((piece) => piece.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')).join('(.*?)')}$`, 's'),
        translation,
      }));
    return this._composed;
  }
}
