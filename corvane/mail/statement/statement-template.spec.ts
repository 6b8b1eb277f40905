/*
 * Checks the statement form together with its models, without a server: the tests collect the
 * recalculation requests and pass the answers in by hand. They cover when the bank is asked, how
 * hidden fields affect validity, and which values are sent while a group's switch is off.
 */
import { GroupFieldsModel } from './group-fields.model';
import { StatementTemplateFormViewModel } from './statement-template-form.view-model';
import { FieldGroupDto, RecalculationDto, TemplateFieldDto, TemplateFieldTypes } from './statement-template.dto';
import { StatementTemplateModel } from './statement-template.model';

const { attach, logical, long, string } = TemplateFieldTypes;
const field = (name: string, type: TemplateFieldTypes, more: Partial<TemplateFieldDto> = {}): TemplateFieldDto => ({
  name,
  type,
  visible: true,
  ...more,
});

describe('a statement from a template', () => {
  // One group with a field for each case: an interactive switch, a text that starts hidden and has
  // a malformed pattern, files, and a LONG field that gets no control.
  const groups = (isShown = false): FieldGroupDto[] => [
    {
      name: 'info',
      index: 0,
      fields: [
        field('isInfoChange', logical, { interactive: true, mandatory: true }),
        field('text', string, { visible: isShown, mandatory: isShown, properties: { regexp: '([' } }),
        field('files', attach, { properties: { fileMaxSize: 2, fileAvailableExpansion: 'pdf, jpg' } }),
        field('code', long, { value: 5 }),
      ],
    },
  ];

  // The title is required, so it is filled in here; otherwise the form would be invalid for a
  // reason that the tests don't look at.
  function create() {
    const form = new StatementTemplateFormViewModel('71');
    form.initialize(new StatementTemplateModel({ templateId: 5, fieldGroups: groups() }));
    form.setFormValue('Caption', 'Тема');
    const asked: RecalculationDto[] = [];
    form.onInteractiveFieldsChange$.subscribe((statement) => asked.push(statement));
    return { form, asked };
  }

  it('asks the bank which fields are needed, and keeps what has been typed', () => {
    const { form, asked } = create();
    form.setFormValue('text', 'Устав');
    form.setFormValue('files', [new File(['1'], 'a.pdf')]);
    // Neither the text nor the files are interactive, so nothing has been asked yet.
    expect([asked.length, form.Form.valid]).toEqual([0, true]);
    form.setFormValue('isInfoChange', true);
    // The switch causes exactly one request. The files go as names, and the 5 comes straight from
    // the template.
    expect(asked.map(({ fieldGroups, templateId }) => [templateId, fieldGroups[0].fields.map(({ value }) => value)])).toEqual([
      [5, [true, 'Устав', 'a.pdf', 5]],
    ]);

    // The answer shows the text field and makes it mandatory. What was typed while it was hidden
    // is still there, so the form is valid at once.
    form.applyRecalculation(GroupFieldsModel.prepareData(groups(true)));
    expect([form.getFormValue('text'), form.groupFields[0].Fields[1].Visible, form.Form.valid]).toEqual(['Устав', true, true]);
    form.setFormValue('text', '');
    expect(form.Form.valid).toBe(false);
    // Hidden again, the empty field no longer counts against the form.
    form.applyRecalculation(GroupFieldsModel.prepareData(groups()));
    expect(form.Form.valid).toBe(true);
  });

  // Each case spoils the field while it is hidden: an incomplete phone number, then a refused
  // file.
  it.each<[string, TemplateFieldTypes, (form: StatementTemplateFormViewModel) => void]>([
    ['isPhoneChange', string, (form) => form.setFormValue('isPhoneChange', '791612')],
    ['files', attach, (form) => form.filesControl!.setRefused([new File(['1'], 'a.exe')])],
  ])('checks the field %s only while it is shown', (name, type, spoil) => {
    const only = (visible: boolean) => [{ name: 'info', index: 0, fields: [field(name, type, { visible })] }];
    const form = new StatementTemplateFormViewModel('71');
    form.initialize(new StatementTemplateModel({ templateId: 5, fieldGroups: only(false) }));
    form.setFormValue('Caption', 'Тема');
    spoil(form);
    const isValidWhen = (visible: boolean) => {
      form.applyRecalculation(GroupFieldsModel.prepareData(only(visible)));
      return form.Form.valid;
    };
    // The order matters, because each call changes the same form: hidden at first, then shown,
    // then hidden again.
    expect([form.Form.valid, isValidWhen(true), isValidWhen(false)]).toEqual([true, false, true]);
  });

  it('sends a group empty while its switch is off, and attaches the files to their field', () => {
    const { form } = create();
    const file = new File(['1'], 'a.pdf');
    form.setFormValue('text', 'Устав');
    form.setFormValue('files', [file]);
    const values = () =>
      form
        .toModel()
        .toDto()
        .fieldGroups[0].fields.map(({ value }) => value);
    // The switch is off, so the text is sent as '' and both the files and the 5 as false, although
    // the form still holds them.
    expect(values()).toEqual([false, '', false, false]);
    form.setFormValue('isInfoChange', true);
    expect(values()).toEqual([true, 'Устав', 'a.pdf', 5]);
    // The request carries only the file's name, but the form keeps the File itself for the upload.
    expect([form.AttachGroupCode, form.AttachFieldName, form.FieldGroups[0].Fields[2].Value]).toEqual(['info', 'files', [file]]);
  });
});
