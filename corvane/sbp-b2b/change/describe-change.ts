/*
 * Turns a claim into the detail rows that show what a change replaces. `describeChange` looks up a
 * function by the kind of change, lets it pick pairs of label and value from the claim, and passes
 * them to `toDetailRows`. A kind that is absent from the table contributes no pairs.
 */
import { assertArray } from 'corvane/core/utils/array.utils';
import { DetailRow, toDetailRows } from 'corvane/history/view-models/detail-rows';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import type { SbpClaimDto } from 'corvane/sbp-b2b/connect/sbp-claim.dto';
import { IChangeType } from './change-type.enum';

/** The rows of the old and the new values, by the kind of change. */
const rows: Partial<Record<IChangeType, (claim: SbpClaimDto) => DetailRow[]>> = {
  [IChangeType.CHANGE_ACC]: ({ account, accountNew }) => [
    ['Текущий счёт', account],
    ['Новый счёт', accountNew],
  ],
  [IChangeType.ADD_NEW_ACC]: ({ accountNew }) => [['Новый счёт', accountNew]],
  [IChangeType.CHANGE_TSP_NAME]: ({ nameTtTsp, nameTtTspNew }) => [
    ['Текущее название', nameTtTsp],
    ['Новое название', nameTtTspNew],
  ],
  [IChangeType.CHANGE_TSP_ADDRESS]: ({ addressTsp, addressTspNew, nameTtTsp }) => [
    ['Торговая точка', nameTtTsp],
    ['Текущий адрес', addressTsp],
    ['Новый адрес', addressTspNew],
  ],
  // `SbpChangeDto` has a field for the new sphere only, so the current activity is shown by its
  // MCC code alone.
  [IChangeType.CHANGE_ACTIVITY]: ({ activitySphereNew, activityType, activityTypeNew, nameTtTsp }) => [
    ['Торговая точка', nameTtTsp],
    ['Текущий код MCC', activityType],
    ['Новая сфера деятельности', activitySphereNew],
    ['Новый код MCC', activityTypeNew],
  ],
  // `tspList` may be one trade point or an array, hence `assertArray`. `flatMap` joins the rows of
  // the points into one list: two points give eight rows.
  [IChangeType.ADD_TSP]: ({ tspList }) =>
    assertArray(tspList).flatMap(({ activitySphere, activityType, addressTsp, nameTtTsp }): DetailRow[] => [
      ['Торговая точка', nameTtTsp],
      ['Адрес', addressTsp],
      ['Сфера деятельности', activitySphere],
      ['Код MCC', activityType],
    ]),
  [IChangeType.DELETE_TSP]: ({ addressTsp, nameTtTsp }) => [
    ['Торговая точка', nameTtTsp],
    ['Адрес', addressTsp],
  ],
};

export function describeChange(claim: SbpClaimDto, type?: IChangeType): HistoryItemDetailRowViewModel[] {
  // Without a type, or for `CANCEL_SPB_SERVICE`, which has no entry, the lookup gives `undefined`
  // and the empty array takes its place.
  return toDetailRows((type && rows[type]?.(claim)) ?? []);
}
