/*
 * Checks how answers of the rating service are read, which of the two services is asked, and how
 * colours and options are interpreted. The service runs on fakes that give one prepared answer to
 * every request and record the addresses.
 */
import { firstValueFrom, Observable, of, throwError } from 'rxjs';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { FinCheckDto, finCheckItems, getRatingType, LumerantRatingType } from './fin-check';
import { LumerantOptions } from './lumerant.options';
import { LumerantService } from './lumerant.service';

const { lumerant_emp_on, request_kontur_focus_on } = DocumentTypes;

/**
 * The fakes are passed by position, so their order must follow the constructor of LumerantService.
 * An address is recorded when the method is called, even if nobody subscribes.
 */
function create(answer: Observable<unknown> = of({ Data: null })) {
  const asked: string[] = [];
  const ask = (address: string) => {
    asked.push(address);
    return answer;
  };
  const showError = vi.fn();
  const services = [{}, {}, { get: ask, getLocked: ask, post: ask }, { showError }, {}];
  return { asked, showError, service: new LumerantService(...(services as unknown as ConstructorParameters<typeof LumerantService>)) };
}

describe('LumerantService', () => {
  const scenario = (...texts: string[]) => ({ result: { recommendations: texts.map((text) => ({ text })) } });

  it('reads a rating, and the recommendations of the last scenario first', () => {
    const answer: FinCheckDto = [
      { id: 'rating', color: 'yellow', text: 60 },
      { id: 'recommendations', scenarios: [scenario('a1', 'a2'), scenario(), scenario('c1')] },
    ];
    // Reading goes from the last scenario back: c1, then nothing from the empty one, then a1 and
    // a2 in their own order. The number 60 becomes text.
    expect(create().service.parseDataFinCheck(answer, finCheckItems)).toEqual({
      rating: { color: 'yellow', text: '60' },
      recommendations: ['c1', 'a1', 'a2'],
    });
  });

  it.each([
    ['a refusal', of({ Data: { errorCode: 5 } }), { isError: true }],
    ['a failure', throwError(() => 'away'), { isError: true }],
    ['no answer', of({ Data: null }), null],
  ])('reads %s as a check without a result', async (_, answer, expected) => {
    expect(await firstValueFrom(create(answer).service.postCheckPaymentFinCheck({ toDto: () => ({}) }))).toEqual(expected);
  });

  it.each([
    [lumerant_emp_on, /lumerant_emp/],
    [request_kontur_focus_on, /lumerant_fc/],
    [undefined, /lumerant_fc/],
  ])('asks the service of %s for its offer and its report', async (docType, service) => {
    const { asked, service: lumerant, showError } = create(throwError(() => 'away'));
    // The offer's failure reaches the subscriber, so it needs a handler here. The report's failure
    // becomes null and is the one that shows the message.
    lumerant.downloadLumerantOffer('offer.pdf', docType).subscribe({ error: () => undefined });
    expect(await firstValueFrom(lumerant.getReportLink('7', docType))).toBeNull();
    expect(asked.every((address) => service.test(address))).toBe(true);
    expect(showError).toHaveBeenCalledOnce();
  });
});

// Colours are matched exactly: a capital letter or a trailing space already means no rating.
it.each([
  ['green', LumerantRatingType.Low],
  ['red', LumerantRatingType.Critical],
  ['Green', LumerantRatingType.None],
  ['green ', LumerantRatingType.None],
  ['violet', LumerantRatingType.None],
])('the colour "%s" stands for the risk %s', (color, expected) => {
  expect(getRatingType(color)).toBe(expected);
});

it('LumerantOptions takes only values of the right kind', () => {
  const options = new LumerantOptions({ offerUrl: 'offer', enableFinCheck: true });
  // The empty address leaves 'offer' in place, and the string 'false' is not a boolean, so the
  // flag stays true.
  options.setOptions({ offerUrl: '', enableFinCheck: 'false' as never });
  expect([options.offerUrl, options.enableFinCheck]).toEqual(['offer', true]);
});
