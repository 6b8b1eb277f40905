/*
 * Checks the offices page through `AtmMobileViewModel`, and the grouping of a map cluster. `open`
 * builds a model from a few invented places, and most expectations compare the one-letter ids of
 * the listed offices, joined in list order. The filters act together, so a test switches one off
 * again before it tries the next.
 */
import { keepOptions } from 'corvane/core/options/keep-options.testing';
import { AtmModel } from '../atm.model';
import { AtmClusterBalloonListViewModel } from '../map/atm-cluster-balloon-list.view-model';
import { OfficeTypes } from '../office-types';
import { AtmModuleOptions } from '../options/atm-module.options';
import { AtmItemViewModel } from './atm-item.view-model';
import { AtmMobileViewModel } from './atm-mobile.view-model';

const place = (Id: string, fields: Partial<AtmModel> = {}) => Object.assign(new AtmModel(), { Id, Typecode: 'office', ...fields });

function open(...atms: AtmModel[]): AtmMobileViewModel {
  const model = new AtmMobileViewModel();
  model.init(atms);
  return model;
}

const ids = ({ AtmItems }: AtmMobileViewModel) => AtmItems.map(({ Id }) => Id).join('');

describe('the list of offices', () => {
  keepOptions(AtmModuleOptions.Instance, OfficeTypes);

  it('is narrowed by currency, hours, keyword and city', async () => {
    vi.useFakeTimers();
    const model = open(
      place('a', { ServicesCurrency: ['eur', 'usd'], Worktime: 'Круглосуточно', Addr: 'Казань, Баумана', City: 'Казань' }),
      place('b', { ServicesCurrency: ['EUR'], Worktime: 'пн-вс: круглосуточно', City: 'Москва' }),
      place('c'),
    );
    // The third currency, RUR, isn't used here.
    const [eur, usd] = model.CurrencyType;
    model.changeCurrency(eur);
    model.changeCurrency(usd);
    // Both currencies are required, so b drops out without USD, while c stays because it lists no
    // currencies at all.
    expect(ids(model)).toBe('ac');
    model.changeCurrency(eur);
    model.changeCurrency(usd);

    model.changeWorkTime(model.WorkTime[0]);
    // Only a matches, as the whole text has to be the word, whatever its case; b has days in front
    // of it.
    expect([ids(model), model.EnableWorkTime]).toEqual(['a', 'Круглосуточно']);
    model.changeWorkTime(model.WorkTime[0]);
    expect([ids(model), model.EnableWorkTime]).toEqual(['abc', 'Режим работы']);

    model.Filter.setFormValue('Search', 'баумана');
    // The search waits 300 ms for a pause in typing, so the fake clock has to move on before the
    // list changes.
    await vi.advanceTimersByTimeAsync(300);
    expect(ids(model)).toBe('a');
    model.Filter.setFormValue('Search', '');
    await vi.advanceTimersByTimeAsync(300);

    model.CitiesFilter.setFormValue('SelectCity', 'Москва');
    expect(ids(model)).toBe('b');
    model.changeCity();
    expect(ids(model)).toBe('abc');
    vi.useRealTimers();
  });

  it('shows offices with all chosen services, and only the services of the shown type', () => {
    const model = open(
      place('a', { Services: ['x', 'y'] }),
      place('b', { Services: ['y', 'z'] }),
      place('m', { Typecode: 'atm', Services: ['cash'] }),
    );
    const titles = () => model.Filters.map(({ Title }) => Title).join();
    // Services are gathered from the last office to the first: y and z from b, then x from a,
    // whose y is a repeat.
    expect(titles()).toBe('y,z,x');
    model.Filters[0].setFormValue('Enabled', true);
    model.Filters[1].setFormValue('Enabled', true);
    expect([ids(model), model.CountFilter]).toEqual(['b', 2]);

    model.changeType(model.Types[1]);
    // Changing the type builds new switches, so the two chosen services are gone and the count
    // starts at 0.
    expect([ids(model), titles(), model.CountFilter]).toEqual(['m', 'cash', 0]);
    model.Filters[0].setFormValue('Enabled', true);
    // Shows that the model listens to the new switches as well.
    expect(model.CountFilter).toBe(1);

    model.changeType(model.Types[0]);
    model.selectFilters(['x']);
    expect(ids(model)).toBe('a');
    model.resetFilter();
    expect(ids(model)).toBe('ab');
  });

  it("shows the first type that has places, or several if the bank allows it; the last one can't be hidden", () => {
    const atms = [place('m', { Typecode: 'atm' }), place('t', { Typecode: 'terminal' })];
    const active = ({ Types }: AtmMobileViewModel) => Types.map(({ IsActive }) => Number(IsActive)).join('');
    const single = open(...atms);
    expect(active(single)).toBe('010');
    single.changeType(single.Types[0]);
    // A type without places can still be chosen by hand, and then the list is empty.
    expect([active(single), ids(single)]).toEqual(['100', '']);

    // `createAtmTypes` reads this flag from `OfficeTypes` and `changeType` reads it from the
    // module options, so both are set.
    OfficeTypes.MultipleTypes = true;
    AtmModuleOptions.setOptions({ basic: { MultipleTypes: true } });
    const several = open(...atms);
    expect(active(several)).toBe('011');
    several.changeType(several.Types[1]);
    several.changeType(several.Types[2]);
    // The first call hides the ATMs; the second is ignored, as terminals are the last type shown.
    expect([active(several), ids(several)]).toEqual(['001', 't']);
  });

  it('lists the nearest first once a position is known, and places without coordinates last', () => {
    const model = open(
      place('n'),
      place('f', { Latitude: '10', Longitude: '0' }),
      place('a', { Latitude: '0', Longitude: '1' }),
      place('o'),
    );
    const redrawn = vi.fn();
    model.FilterApplied.subscribe(redrawn);
    model.setCoords({ Latitude: 0, Longitude: 0 });
    expect(redrawn).not.toHaveBeenCalled();

    model.internalFilter();
    // One degree away comes before ten; n and o have no distance and keep their order.
    expect(ids(model)).toBe('afno');
    // One degree along the equator, 111226 metres.
    expect(model.AtmItems[0].Distance).toBe(Math.floor((6372795 * Math.PI) / 180));
  });

  it('groups the offices that share a place on the map', () => {
    const items = ['A', 'B', 'A'].map(
      (TypeCaption, index) => new AtmItemViewModel(place(String(index), { TypeCaption, Addr: 'г. Москва, ул. Мира, д. 1' })),
    );
    const cluster = new AtmClusterBalloonListViewModel(items);
    expect(cluster.Captions.map(({ Caption, List, Opened }) => [Caption, List.length, Opened])).toEqual([
      ['A', 2, true],
      ['B', 1, false],
    ]);
    cluster.selectAtm(cluster.Captions[1].List[0]);
    // The part before the first comma, the city, is cut off.
    expect([cluster.getSelectedAtm(), cluster.ClusterStreet]).toEqual([items[1], 'ул. Мира, д. 1']);
    expect(new AtmClusterBalloonListViewModel([]).Empty).toBe(true);
  });
});
