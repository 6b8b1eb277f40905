/*
 * Requests the company's personal deposit offers, unwraps the response, sorts the offers by date
 * and maps each one to the shape of a programme.
 */
import { map, Observable } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { unwrapResponse } from 'corvane/core/http-requests/unwrap-response';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { DepositEndPoints } from '../deposit.end-points';
import { DepositProgramDto, PersonalDepositDto, toProgram } from './deposit-program.dto';

/** The personal offers for the active company, the newest first. */
export function readPersonalOffers(request: AuthorizedRequestService): Observable<DepositProgramDto[]> {
  // Number makes the parsed dates subtractable. The sort comes before toProgram because it reads
  // the offer's own `date`, and it works on a copy of the unwrapped array.
  const time = ({ date }: PersonalDepositDto) => Number(parseDate(date));
  return request
    .getLocked(DepositEndPoints.GetPersonalDeposits)
    .pipe(map(({ Data }) => [...unwrapResponse<PersonalDepositDto>(Data)].sort((one, other) => time(other) - time(one)).map(toProgram)));
}
