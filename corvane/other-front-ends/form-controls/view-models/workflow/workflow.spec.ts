/*
 * Checks the workflow models and the option serializer without a server: the tests build their
 * objects from small literals and compare the results. The document tests also cover the link
 * between a document and its workflow, which setWorkflow makes with the document's StepId.
 */
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { LkDocumentModel } from './lk-document.model';
import { LkFieldGroupModel } from './lk-field-group.model';
import { LkFormDetailsModel } from './lk-form.model';
import { LkWorkflowModel } from './lk-workflow.model';
import { OptionSerializer } from './option-serializer';

it('a form has its fields in their order, and sends them with its own id', () => {
  const form = new LkFormDetailsModel({ StepFormFields: [{ Order: 3 }, { Order: 1 }, { Order: 2 }] });
  form.setFormId(7);
  // toMatchObject ignores further keys of the dto. The orders 3, 1, 2 must come out as 1, 2, 3,
  // each with the form's id 7.
  expect(form.toDto()).toMatchObject({ Id: 7, StepFormFields: [1, 2, 3].map((Order) => ({ Order, StepFormId: 7 })) });
});

describe('LkDocumentModel', () => {
  it('keeps one record for each name', () => {
    const document = new LkDocumentModel({ DocumentData: [{ Name: 'sum', Value: 1, GroupName: 'main' }] });
    // The known name "sum" takes the new value but keeps its group "main". "day" is new and comes
    // twice, so its last value stays.
    document.updateDocumentData([
      { Name: 'sum', Value: 2, GroupName: 'other' },
      { Name: 'day', Value: 3 },
      { Name: 'day', Value: 4 },
    ]);
    expect(document.DocumentData.map(({ GroupName, Name, Value }) => [Name, Value, GroupName])).toEqual([
      ['sum', 2, 'main'],
      ['day', 4, undefined],
    ]);
    expect(document.DateCreate).toBeUndefined();
  });

  it('finds its step, or says that there is none', () => {
    const status = { Id: 'new' };
    const steps = [1, 2].map((Id) => ({ Id, DocumentStatus: status }));
    const workflow = new LkWorkflowModel({ Steps: [...steps, { Id: 3, DocumentStatus: { Id: 'end' } }] });
    const document = new LkDocumentModel({ StepId: 2 });
    document.setWorkflow(workflow);
    expect(document.Step?.Id).toBe(2);
    expect(workflow.getAllStatusWorkflow().map(({ Id }) => Id)).toEqual(['new', 'end']);
    // The error is matched by its ErrorText, as a plain text given to toThrow would be looked for
    // in the message.
    expect(() => new LkDocumentModel({ StepId: 9 }).setWorkflow(workflow)).toThrow(
      expect.objectContaining({ ErrorText: 'Не найден шаг воркфлоу' }),
    );
  });
});

it('a group without a count has none', () => {
  // "5 lines" must give 5, so the number is read from the start of the text; Number() would give
  // NaN.
  expect(new LkFieldGroupModel({ Options: { maxCount: '5 lines' } }).Options).toMatchObject({ MinCount: undefined, MaxCount: 5 });
  // toEqual ignores keys whose value is undefined, so the counts may exist as long as they are
  // unset.
  expect(new LkFieldGroupModel({}).Options).toEqual({});
});

describe('OptionSerializer', () => {
  const serializer = new OptionSerializer(';', '=');

  it('reads options and leaves out other parts', () => {
    // "B" has no value and "=3" has no name. The values of the other two arrive as numbers, not as
    // texts.
    expect(serializer.parseOptions('A=1;B;=3;C=2', (value, text) => [value, text])).toEqual([
      [1, 'A'],
      [2, 'C'],
    ]);
    expect(serializer.serializeSelectOptions([new SelectItemModel(1, 'A'), new SelectItemModel('b', 'B')])).toBe('1=A;"b"=B');
  });

  it.each([
    ['', true],
    ['A=1;B=2', true],
    ['A=1;', false],
    ['=1', false],
  ])('accepts "%s": %s', (text, expected) => expect(serializer.validate(text)).toBe(expected));
});
