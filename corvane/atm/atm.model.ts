import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { toText } from 'corvane/core/utils/string.utils';
import { AtmDto } from './atm.dto';

/** One office, ATM or terminal of the bank. The directory may leave out any field. */
export class AtmModel {
  Id?: string;
  /** The office's code in the bank's core system; forms store it for the office that the user has chosen. */
  AbsCode?: string | number;
  /** Tells offices, ATMs and terminals apart, see `OfficeTypes`. */
  Typecode?: string;
  TypeCaption?: string;
  TypeColor?: string;
  Objname?: string;
  Addr?: string;
  Addinfo?: string;
  Phone?: string;
  /** "пн-пт: 09.00-18.00", "ежедневно: 10.00-21.00", "сб: круглосуточно" or "круглосуточно". */
  Worktime?: string;
  /** Decimal degrees. */
  Latitude?: string;
  Longitude?: string;
  Services?: string[];
  ServicesCurrency?: string[];
  City?: string;
  CitiId?: string;

  static fromDto(dto: AtmDto): AtmModel {
    const atm = new AtmModel();
    atm.Id = toText(dto.id);
    atm.AbsCode = dto.absCode;
    atm.Typecode = dto.typecode;
    atm.TypeCaption = dto.typeCaption;
    atm.TypeColor = dto.typeColor;
    atm.Objname = dto.objname;
    atm.Addr = dto.addr;
    atm.Addinfo = dto.addinfo;
    atm.Phone = dto.phone;
    atm.Worktime = dto.worktime;
    atm.Latitude = dto.latitude;
    atm.Longitude = dto.longitude;
    atm.Services = toList(dto.services);
    atm.ServicesCurrency = toList(dto.servicesCurrency);
    atm.City = dto.city;
    atm.CitiId = toText(dto.citiId);
    return atm;
  }

  /** Whether the latest closing time of the week is over. On a day with shorter hours this is still false after closing. */
  isOverForToday(now = getBankNow()): boolean {
    const ends = [...(this.Worktime ?? '').matchAll(/-\s*(\d\d)[.:](\d\d)/g)].map(
      ([, hours, minutes]) => Number(hours) * 60 + Number(minutes),
    );
    return ends.length > 0 && !/круглосуточно/i.test(this.Worktime ?? '') && now.getHours() * 60 + now.getMinutes() >= Math.max(...ends);
  }
}

function toList(names?: string | string[]): string[] | undefined {
  return typeof names === 'string' ? [names] : names;
}
