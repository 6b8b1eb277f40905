/*
 * Checks two promises of TemplateService: a change to a template ends the payments begun from it,
 * and a schedule that failed to load is requested again. The service gets hand-made stubs with
 * just the methods these paths reach, so a further call inside the service needs a further stub
 * here.
 */
import { firstValueFrom, Observable, of, throwError } from 'rxjs';

import { Drafts } from 'corvane/core/application/back/drafts';
import { DataService } from 'corvane/core/storage/data.service';
import { DocumentService } from 'corvane/document/document.service';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { TriggerTypes } from './plan/trigger-types.enum';
import { TemplateEndPoints } from './template.end-points';
import { TemplateModel } from './template.model';
import { TemplateService } from './template.service';

describe('TemplateService', () => {
  it.each<[string, (service: TemplateService) => Observable<unknown>]>([
    ['changed', (service) => service.updateTemplate(Object.assign(new DocumentPaymentOrderModel(), { Id: '7' }))],
    ['deleted', (service) => service.deleteTemplate('7')],
  ])('ends the payments that were begun from a template when it is %s, but for those being sent', async (_, change) => {
    // Gives { '7', false }, { '7', true } and { '8', false }: only the first belongs to the
    // changed template and isn't being sent.
    const [begun, sent, ofAnother] = ['7', '7', '8'].map((OriginTemplateId, index) => ({ OriginTemplateId, isUnderWay: index === 1 }));
    const kept = [begun, sent, ofAnother];
    // Changes the array in place, as kept is a constant. The filter runs before splice removes
    // anything, so it still sees all three forms.
    const endWhere: Drafts['endWhere'] = (isOver) => void kept.splice(0, 3, ...kept.filter((form) => !isOver(form as never)));
    const service = new TemplateService(
      { postLocked: () => of({ Data: {} }) } as unknown as AuthorizedRequestService,
      { saveDocument: () => of({}) } as unknown as DocumentService,
      { dataChange: () => undefined } as unknown as DataService,
      {} as ConfirmationManagerBaseService,
      { endWhere } as unknown as Drafts,
    );

    // Subscribes as well as waits: an observable may do nothing until someone subscribes.
    await firstValueFrom(change(service));
    expect(kept).toEqual([sent, ofAnother]);
  });

  it('asks the bank again for a schedule that could not be read', async () => {
    // One answer for each request for the schedule, in order: first a failure, then a weekly plan.
    const plans: Observable<unknown>[] = [
      throwError(() => new Error('no answer')),
      of({ Data: { planned: true, triggerType: TriggerTypes.week, day: 2 } }),
    ];
    // Only the path of the schedule uses up an answer; other requests get empty data.
    const getLocked = (path: string) => (path === TemplateEndPoints.Instance.TemplateGetPlan ? plans.shift()! : of({ Data: {} }));
    // Both calls of getById get this same array, so the template and its Plan live on between
    // them, as in a cache.
    const templates = [TemplateModel.create({ id: 7, isPlanned: true })];
    const service = new TemplateService(
      { getLocked } as unknown as AuthorizedRequestService,
      { loadDocumentForTemplate: () => of({}) } as unknown as DocumentService,
      { runCached: () => of(templates) } as unknown as DataService,
      {} as ConfirmationManagerBaseService,
    );

    // The failure doesn't reach the caller: the promise still resolves, only without a schedule.
    // The next line shows that the template itself was found.
    expect((await firstValueFrom(service.getById(7)))?.Plan.TriggerType).toBeUndefined();
    expect((await firstValueFrom(service.getById(7)))?.Plan.TriggerType).toBe(TriggerTypes.week);
  });
});
