/*
 * Runs sample answers of the check service through the models and the parsers of codes, without
 * any request. The first test follows one response through `handleResponse`, where an error and
 * the known data can stand side by side. The second builds a full report and then adds the
 * relations to the same object with `fromRelations`, so its steps depend on their order. The last
 * one covers numbers and codes that came as texts.
 */
import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { ContragentRatingFullModel } from 'corvane/other-front-ends/contragent/rating/contragent-rating-full.model';
import { ContragentRatingModel } from './contragent-rating.model';
import { parseNumberToString, parseRatingRecommendationTypes, parseRatingRelationSubTypes } from './rating-codes';

describe('the rating of a company', () => {
  const Requisites = { Inn: '7704312506', Kpp: '770401001', Name: { Short: 'ООО «Лесная верфь»', Full: 'Общество' } };

  it.each<[string, Partial<ResponseModel>, Partial<ContragentRatingModel>]>([
    [
      'a level',
      { StatusCode: 200, Data: { Rating: { Type: 1 }, Requisites } },
      { CodeCaption: 'Надежный контрагент', Type: 'good', Inn: '7704312506' },
    ],
    ['no level', { StatusCode: 200, Data: { Rating: { Type: 9 }, Requisites } }, { Initialized: true, Fullname: 'ООО «Лесная верфь»' }],
    ['a refusal', { StatusCode: 200, Data: { errorCode: 5 } }, { IsError: true, Initialized: true }],
    ['a failure that knows the company', { StatusCode: 500, Data: { Requisites } }, { IsError: true, Kpp: '770401001' }],
    ['nothing', { StatusCode: 200 }, { IsError: true }],
  ])('can be %s', (_, response, expected) => {
    // The row 'nothing' gives no `Data`, so it stays as a new `ResponseModel` has it, and the
    // constructor takes its error branch.
    const { Code: _code, CodeCss: _css, ...model } = ContragentRatingModel.handleResponse(Object.assign(new ResponseModel(), response));
    expect(model).toMatchObject(expected);
    // The key itself has to be absent, not just undefined. Type 9 has no level, so that row fails
    // as soon as `fromDto` assigns a caption without one.
    expect('CodeCaption' in model).toBe('CodeCaption' in expected);
    expect(!!model.IsError).toBe(!!expected.IsError);
  });

  it('comes with a report, section by section', () => {
    const report = new ContragentRatingFullModel({
      Requisites,
      Leaderships: [
        { FullName: 'Иванов', MassDirectorAndFounder: 'false' },
        { FullName: 'Петров', MassDirectorAndFounder: false },
      ],
      Founders: [],
      StateInspections: [{ OrgName: 'МЧС', IsPlanned: 'true', StartDate: '2026-03-01' }],
      Okved: { Other: [{ Code: '16.10' }] },
      ExecutoryMessages: { Count: 2, Messages: [{ Number: '7', IsFinished: 'нет' }] },
    } as never);
    // The text 'false' becomes false, while a real false becomes undefined. Capital that isn't in
    // the data counts as 0.
    expect(report).toMatchObject({
      TotalName: 'Общество',
      Leaderships: [{ MassDirectorAndFounder: false }, { MassDirectorAndFounder: undefined }],
      ShareCapitalAmount: 0,
      Inspections: { Items: [{ IsPlanned: 'Плановая', StartDate: '01.03.2026', IsVisible: true }] },
      ExecutoryMessages: { Count: '2', Items: [{ CaseNumber: '7', StatusCaption: 'Не окончено' }] },
    });
    // `Okved` had only its `Other` list, which isn't enough for a section.
    expect([report.Okved, report.Debts, report.Relations]).toEqual([undefined, undefined, undefined]);

    report.fromRelations({
      Count: '12',
      GroupInfo: { FinanceInfo: { Revenue: { Sum: 0 }, Profit: { Sum: '5,5' }, Capital: { Dynamic: 3 } } },
    });
    // Arrays have to match in length, so this also proves that the revenue with the sum 0 is left
    // out.
    expect(report.Relations).toMatchObject({ Count: '12', Finances: [{ Title: 'Прибыль' }], Capital: { Percentage: 3 } });
  });

  it('reads numbers that came as texts', () => {
    expect(['', '1 000,5', 'нет', 0].map((value) => parseNumberToString(value))).toEqual([undefined, '1000.5', '0', '0']);
    expect(parseNumberToString(1.5, 2)).toBe('1.50');
    // '4' shares the value 2 with '2', '3.9' is cut to 3, and 5 lies past the end of the list.
    expect(['4', '3.9', 5].map(parseRatingRecommendationTypes)).toEqual([2, 3, undefined]);
    expect([3, '16', '01'].map(parseRatingRelationSubTypes)).toEqual(['Другое', 'Учредители учредителей', 'Учредители']);
  });
});
