/*
 * Answers address searches from a fixed list of cities and streets. The query is simplified into
 * words, candidates are built anew for each request, and those that lie within the requested
 * levels and locations and contain every word are returned. Ids are computed from positions in the
 * list, so a region, city or street keeps its id between requests and can narrow a later search.
 */
import { AddressPart, AddressQuery, AddressSuggestionDto } from 'corvane/form-controls/components/autocomplete/address-suggestion.dto';
import { BoundEnum } from 'corvane/form-controls/view-models/bound.enum';
import { FormControlsDaDataEndPoints } from 'corvane/form-controls/view-models/form-controls-da-data.end-points';
import { feature } from '../frame/feature';

interface Place {
  region: string;
  region_with_type: string;
  city: string;
  postal_code: string;
  streets: string[];
}

/**
 * The ids depend on the order of places and streets: inserting one in the middle shifts the ids of
 * those after it.
 */
const places: Place[] = [
  {
    region: 'Москва',
    region_with_type: 'г Москва',
    city: 'Москва',
    postal_code: '101000',
    streets: ['ул Тверская', 'ул Новый Арбат', 'ул Большая Ордынка', 'Ленинский пр-кт', 'ул Мясницкая', 'Пресненская наб'],
  },
  {
    region: 'Санкт-Петербург',
    region_with_type: 'г Санкт-Петербург',
    city: 'Санкт-Петербург',
    postal_code: '190000',
    streets: ['Невский пр-кт', 'ул Садовая', 'Литейный пр-кт', 'ул Рубинштейна'],
  },
  {
    region: 'Свердловская',
    region_with_type: 'Свердловская обл',
    city: 'Екатеринбург',
    postal_code: '620000',
    streets: ['ул Малышева', 'пр-кт Ленина', 'ул 8 Марта', 'ул Вайнера'],
  },
  {
    region: 'Татарстан',
    region_with_type: 'Респ Татарстан',
    city: 'Казань',
    postal_code: '420000',
    streets: ['ул Баумана', 'ул Пушкина', 'ул Кремлевская'],
  },
  {
    region: 'Новосибирская',
    region_with_type: 'Новосибирская обл',
    city: 'Новосибирск',
    postal_code: '630000',
    streets: ['Красный пр-кт', 'ул Ленина', 'ул Кирова'],
  },
];

/**
 * The order of the enum's values serves as the scale from region to flat that `isBetween`
 * compares.
 */
const bounds = Object.values(BoundEnum);

/** A small address register for the suggestion service: cities, their streets, and any house number. */
export default feature('address-suggestions', ({ app, at }) => {
  app.post<{ Body: AddressQuery }>(at(FormControlsDaDataEndPoints.Address), ({ body }) => {
    const words = simplify(body.query).split(' ').filter(Boolean);
    if (!words.length) return { suggestions: [] };

    // The last word counts as a house number if it is digits with at most one letter, and not the
    // only word. "тверская 7а" gives "7а", while "8 марта" gives none, as its number isn't last.
    const house = words.length > 1 && /^\d+[а-я]?$/.test(words.at(-1)!) ? words.at(-1)! : undefined;
    // A form for regions only gets regions; other searches begin with the cities.
    const all = body.to_bound?.value === BoundEnum.region ? createRegions() : createAddresses(house);
    const found = all.filter(({ value, data }) => {
      // The level is the most specific part that the address has, so the house is tested first.
      const level = data.house ? BoundEnum.house : data.street ? BoundEnum.street : data.city ? BoundEnum.city : BoundEnum.region;
      // An address carries the ids of its region and city as well, so a search limited to a city
      // also finds its streets and houses.
      const isInside = (body.locations ?? []).every(({ fias_id }) => Object.values(data).includes(fias_id));
      // Words match in any order and as parts of words, so "моск твер" finds Тверская in Москва.
      return isInside && isBetween(level, body) && words.every((word) => simplify(value).includes(word));
    });
    return { suggestions: found.slice(0, body.count ?? 10) };
  });
});

function createRegions(): AddressSuggestionDto[] {
  return places.map(({ region, region_with_type }, index) => {
    // The same id as in `createAddresses`, so a chosen region can limit a search for addresses.
    const region_fias_id = toFiasId(index, 0);
    return create(region_with_type, { region, region_with_type, region_fias_id, fias_level: '1', fias_id: region_fias_id });
  });
}

function createAddresses(house?: string): AddressSuggestionDto[] {
  return places.flatMap((place, region) => {
    const { streets, ...parts } = place;
    // A city that is its own region is named once: "г Москва", but "Свердловская обл, г
    // Екатеринбург".
    const prefix = place.region === place.city ? `г ${place.city}` : `${place.region_with_type}, г ${place.city}`;
    const city = {
      ...parts,
      city_with_type: `г ${place.city}`,
      region_fias_id: toFiasId(region, 0),
      city_fias_id: toFiasId(region, 1),
    };
    return [
      create(prefix, { ...city, fias_level: '4', fias_id: city.city_fias_id }),
      ...streets.flatMap((street, index) => {
        const withStreet = { ...city, street, street_fias_id: toFiasId(region, 2, index) };
        const address = `${prefix}, ${street}`;
        const houseId = toFiasId(region, 3, index, parseInt(house ?? '0', 10));
        return [
          create(address, { ...withStreet, fias_level: '7', fias_id: withStreet.street_fias_id }),
          ...(house
            ? [create(`${address}, д ${house}`, { ...withStreet, house, house_fias_id: houseId, fias_level: '8', fias_id: houseId })]
            : []),
        ];
      }),
    ];
  });
}

function create(value: string, data: Partial<Record<AddressPart, string>>): AddressSuggestionDto {
  return { value, data };
}

/**
 * Both bounds are inclusive. A missing one leaves its side open, from region up to flat.
 */
function isBetween(level: BoundEnum, { from_bound, to_bound }: AddressQuery): boolean {
  const place = (name: string) => bounds.indexOf(name as BoundEnum);
  return place(level) >= place(from_bound?.value ?? BoundEnum.region) && place(level) <= place(to_bound?.value ?? BoundEnum.flat);
}

/**
 * Applied to both the query and the addresses, so they stay comparable: "г. Москва, Тверская"
 * becomes "г москва тверская". A missing query becomes empty.
 */
function simplify(text = ''): string {
  return text.toLowerCase().replaceAll('ё', 'е').replace(/[.,]/g, ' ').replace(/\s+/g, ' ').trim();
}

/**
 * Each number takes four hex digits: the place, the level (0 region, 1 city, 2 street, 3 house),
 * then the street and the house. The path 0, 3, 1, 7 gives 00000003-0001-4000-8000-000700000000.
 * The level keeps a city's id apart from its region's.
 */
function toFiasId(...path: number[]): string {
  const hex = path.map((part) => part.toString(16).padStart(4, '0')).join('');
  return `${hex.padEnd(8, '0').slice(0, 8)}-${hex.slice(8, 12).padEnd(4, '0')}-4000-8000-${hex.slice(12).padEnd(12, '0')}`;
}
