import { firstValueFrom, Observable, of, throwError } from 'rxjs';

import { DataService } from 'corvane/core/storage/data.service';
import { DocumentService } from 'corvane/document/document.service';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { TriggerTypes } from './plan/trigger-types.enum';
import { TemplateEndPoints } from './template.end-points';
import { TemplateModel } from './template.model';
import { TemplateService } from './template.service';

describe('TemplateService', () => {
  it('asks the bank again for a schedule that could not be read', async () => {
    const plans: Observable<unknown>[] = [
      throwError(() => new Error('no answer')),
      of({ Data: { planned: true, triggerType: TriggerTypes.week, day: 2 } }),
    ];
    const getLocked = (path: string) => (path === TemplateEndPoints.Instance.TemplateGetPlan ? plans.shift()! : of({ Data: {} }));
    const templates = [TemplateModel.create({ id: 7, isPlanned: true })];
    const service = new TemplateService(
      { getLocked } as unknown as AuthorizedRequestService,
      { loadDocumentForTemplate: () => of({}) } as unknown as DocumentService,
      { runCached: () => of(templates) } as unknown as DataService,
      {} as ConfirmationManagerBaseService,
    );

    expect((await firstValueFrom(service.getById(7)))?.Plan.TriggerType).toBeUndefined();
    expect((await firstValueFrom(service.getById(7)))?.Plan.TriggerType).toBe(TriggerTypes.week);
  });
});
