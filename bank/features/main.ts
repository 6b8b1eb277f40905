/*
 * Answers three requests of the app's main page: a greeting by Moscow time, a search over the
 * company's cards and the fixed places, and a report of which result the user chose. A search
 * stores its text under a random id, and the report must come back with that id. Only then does
 * the text enter the user's recent searches, which a search without text returns next to the
 * popular places. Both maps live in one book kept by the bank.
 */
import { randomUUID } from 'node:crypto';

import { escapeHtml } from 'corvane/core/utils/html.utils';
import type { GreetingDto, GreetingRequestDto } from 'src/app.mobile/pages/cabinet/main/header/greeting.dto';
import { MainEndPoints } from 'src/app.mobile/pages/cabinet/main/main.end-points';
import type { SearchAnswerDto, SearchItemDto } from 'src/app.mobile/pages/cabinet/main/search/search.dto';
import { feature, refuse } from '../frame/feature';
import { listCards, Place, places, popularPlaces } from '../main/places';
import { productBook } from './products';

const recentCount = 5;
/**
 * This limit is shared by the searches of all users, whereas recentCount applies to each login.
 */
const keptSearches = 200;

interface SearchBook {
  /** The searches by id: the app reports the user's choice with that id. */
  searches: Map<string, { login: string; text: string }>;
  /** The user's successful searches, by login. */
  recent: Map<string, string[]>;
}

/** The greeting for the time of day, and the search for pages of the app. */
export default feature('main', ({ app, bank, at }) => {
  const book = bank.keep<SearchBook>('searches', () => ({ searches: new Map(), recent: new Map() }));

  app.post<{ Body: GreetingRequestDto }>(at(MainEndPoints.Greeting), ({ body, user }): GreetingDto => {
    // A missing body or date becomes an empty string, which gives an invalid date and so the 400
    // below instead of an exception.
    const date = new Date(body?.dateTime ?? '');
    if (Number.isNaN(date.getTime())) refuse(400, 4000, 'Неверный формат запроса');
    // The hour is taken in Moscow, whatever the server's own zone is. The h23 cycle makes midnight
    // 0 and not 24, which getGreeting would call evening. For example, 22:30 UTC is 01:30 in
    // Moscow, so the hour is 1.
    const hour = Number(new Intl.DateTimeFormat('ru', { hour: 'numeric', hourCycle: 'h23', timeZone: 'Europe/Moscow' }).format(date));
    return { greeting: `${getGreeting(hour)}, ${user.firstName} ${user.middleName}!` };
  });

  app.get<{ Querystring: { text?: string; limit?: string; offset?: string; platform?: string } }>(
    at(MainEndPoints.Searching),
    ({ company, query: { text, limit = '25', offset = '0', platform }, user }): SearchAnswerDto => {
      if (platform !== 'APP' && platform !== 'WEB') refuse(400, 4000, 'Не указана платформа');
      const id = randomUUID();
      const { searches, recent } = book.value;
      // A Map iterates in order of insertion, so its first key is the oldest search. Removing it
      // before the insertion keeps the map at 200 entries or fewer, and a later choice reported
      // for the removed id gets a 404.
      if (searches.size >= keptSearches) searches.delete(searches.keys().next().value!);
      searches.set(id, { login: user.login, text: text ?? '' });
      if (!text) return { id, result: (recent.get(user.login) ?? []).map((name) => ({ name })), popular: popularPlaces.map(toItem) };
      const found = [...listCards(productBook(bank, company)), ...places].flatMap((place) => find(place, text) ?? []);
      // The query's values are strings, so both are converted before the addition. Offset 25 and
      // limit 25 give items 25 to 49, and an offset past the end gives an empty list.
      return { id, result: found.slice(Number(offset), Number(offset) + Number(limit)) };
    },
  );

  app.patch<{ Params: { id: string }; Body: { dataId?: string } }>(
    `${at(MainEndPoints.Searching)}/:id`,
    ({ body, company, params, user }) => {
      const { recent, searches } = book.value;
      const search = searches.get(params.id);
      // An unknown id and another user's search get the same answer, because a missing search has
      // no login to match.
      if (search?.login !== user.login) refuse(404, 4040, 'Поиск не найден');
      if (![...listCards(productBook(bank, company)), ...places].some(({ dataId }) => dataId === body?.dataId))
        refuse(400, 4000, 'Такого раздела нет');
      if (search.text) {
        // Dropping the same text first moves a repeated search to the front instead of listing it
        // twice. With a, b, c, d, e stored, choosing c gives c, a, b, d, e, and a new f gives f,
        // a, b, c, d.
        const others = (recent.get(user.login) ?? []).filter((text) => text !== search.text);
        recent.set(user.login, [search.text, ...others].slice(0, recentCount));
      }
      return { ok: true };
    },
  );
});

/**
 * Expects 0 to 23: night lasts until 4, morning from 5 to 11, day from 12 to 17, and evening from
 * 18.
 */
function getGreeting(hour: number): string {
  if (hour < 5) return 'Доброй ночи';
  if (hour < 12) return 'Доброе утро';
  return hour < 18 ? 'Добрый день' : 'Добрый вечер';
}

function toItem({ dataId, name, url }: Place): SearchItemDto {
  return { dataId, name, url };
}

/** Cuts off the end of a word, as Russian words change there. */
function getStem(word: string): string {
  // Words of up to four letters stay whole, since a shorter beginning would match too much.
  // «карта» becomes «карт» and so also finds «карты».
  return word.length > 4 ? word.slice(0, -1) : word;
}

const separators = /[\s,«»-]+/;

/** Finds a page if each typed word is the beginning of a word in its name or its synonyms. */
function find(place: Place, text: string): SearchItemDto | undefined {
  const typed = text.toLowerCase().split(/\s+/).filter(Boolean).map(getStem);
  const known = `${place.name} ${place.words}`.toLowerCase().split(separators);
  if (!typed.every((word) => known.some((own) => own.startsWith(word)))) return undefined;
  // If only synonyms match, there is nothing to highlight in the name.
  if (
    !place.name
      .toLowerCase()
      .split(separators)
      .some((own) => typed.some((word) => own.startsWith(word)))
  )
    return toItem(place);
  // The capturing group makes split keep the separators as parts, so joining restores the name
  // with its spaces and quotes.
  const highlights = place.name
    .split(new RegExp(`(${separators.source})`))
    .map((part) => {
      // The first typed word that begins this part decides how much is bold; separators and other
      // words get 0. Typed «карта» turns «Карты» into a bold «Карт» and a plain «ы». The pieces
      // are escaped one by one because the result contains markup.
      const length = typed.find((word) => part.toLowerCase().startsWith(word))?.length ?? 0;
      return length ? `<b>${escapeHtml(part.slice(0, length))}</b>${escapeHtml(part.slice(length))}` : escapeHtml(part);
    })
    .join('');
  return { ...toItem(place), highlights };
}
