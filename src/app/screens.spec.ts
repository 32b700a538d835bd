/*
 * Checks the real table of screens in two ways. The first test is about types: which parameters a
 * screen reads, and which moves the compiler must refuse. The others turn names and parameters
 * into addresses with paramsFor and addressOf, and back with screenAt.
 */
import type { ParamsOf, ScreensIn, ScreenTable } from '../navigation/screen';
import { addressOf, paramsFor, screenAt } from '../navigation/screen-address';
import type { TransitionService } from '../navigation/transition-service';
import type { ListOfAps } from '../screens/aps/aps-list/aps-list';
import { screens as typedScreens } from './screens';

/**
 * The wider type allows a lookup by any text, which the tests with computed names need. The exact
 * names are lost by it, so the type checks go by ParamsOf and TransitionService instead.
 */
const screens: ScreenTable = typedScreens;

// expectTypeOf checks nothing at run time; a wrong type shows up just when the types are checked.
it('types what a screen reads and what it is sent', () => {
  expectTypeOf<ParamsOf<'app.add-access-point.details'>>().toEqualTypeOf<{
    venueId: string;
    apId: string | undefined;
    isEditMode: boolean | undefined;
  }>();
  expectTypeOf<ParamsOf<'app.add-access-point.success'>['apId']>().toEqualTypeOf<string>();
  expectTypeOf<ParamsOf<'app.aps-list'>['type']>().toEqualTypeOf<ListOfAps>();
  // A frame reads what all its steps have.
  expectTypeOf<ParamsOf<ScreensIn<'app.add-network'>>['isEditMode']>().toEqualTypeOf<boolean | undefined>();
  // Never called: these lines are for the compiler.
  const moves = ({ stateGo }: TransitionService) => {
    // Compiles without venueId, though the screen reads that as a string: a sender may leave
    // parameters out.
    stateGo('app.add-access-point.details', { apId: '1' });
    // @ts-expect-error No screen has this name.
    stateGo('app.venue-details');
    // @ts-expect-error A frame can't be shown by itself.
    stateGo('app.add-network');
    // @ts-expect-error The parameter is misspelt.
    stateGo('app.venueDetails', { ids: '1' });
    // @ts-expect-error Of the wrong type.
    stateGo('app.venueDetails', { totalOfClients: '1' });
    // @ts-expect-error It takes no parameters.
    stateGo('app.settings', { id: '1' });
  };
  expect(moves).toBeDefined();
});

describe('addresses of screens', () => {
  // In the first venue the slash becomes %2F, so it doesn't split the path. For the venue list,
  // areFiltered goes into the path and the number into the query, while the list of filters is
  // left out.
  it.each([
    ['login', {}, '/login'],
    ['app.venueDetails', { id: 'Main Hall/1' }, '/app/venue/Main%20Hall%2F1'],
    [
      'app.venuesList',
      { areFiltered: true, numOfFiltersApplied: 2, filters: [] },
      '/app/venues/true?numOfFiltersApplied=2',
    ],
    ['app.networksList', {}, '/app/networks/'],
    ['app.add-network.summary', { id: 'n1' }, '/app/add-network/summary'],
    ['app.add-access-point.edit-failed-ap', { apId: '1' }, '/app/add-access-point/edit-failed-ap/apId'],
    ['app.add-network.manage-ap-group.ap-group-options', {}, '/app/add-network/manage-ap-group/ap-group-options'],
  ])('%s with %o is %s', (stateName, given, address) => {
    expect(addressOf(screens, stateName, paramsFor(screens, stateName, given))).toBe(address);
    expect(screenAt(screens, address)?.stateName).toBe(stateName);
  });

  it('name each of the screens, and no other', () => {
    const names = Object.keys(screens).filter((name) => !screens[name]!.abstract);
    // All get the awkward id; paramsFor drops it where it isn't declared.
    const addresses = names.map((name) => addressOf(screens, name, paramsFor(screens, name, { id: 'Main Hall/1' })));
    // Also proves the addresses distinct: if two screens shared one, both would be read back as
    // the same name and the lists would differ.
    expect(addresses.map((address) => screenAt(screens, address)?.stateName)).toEqual(names);
  });

  it('reads the parameters back, as texts and only the declared ones', () => {
    // The empty last segment gives areFiltered as an empty text, and the 2 stays a text. Screens
    // opened by address thus get texts where stateGo passes booleans or numbers.
    expect(screenAt(screens, '/app/venues/?numOfFiltersApplied=2&filters=x')).toEqual({
      stateName: 'app.venuesList',
      stateParams: { areFiltered: '', numOfFiltersApplied: '2' },
    });
  });

  // The frames are among these, since they can't be shown without a step.
  it.each(['', '/', '/app', '/app/add-network', '/nowhere'])('finds no screen at "%s"', (address) => {
    expect(screenAt(screens, address)).toBeUndefined();
  });

  it('drops what no screen declares, fills in defaults, and takes over what a shared frame has', () => {
    const params = paramsFor(
      screens,
      'app.add-network.select-venues',
      { activateParam: 'v1', other: 1 },
      { id: 'n1', type: 'lte' },
    );
    // "other" is dropped as undeclared, activateParam comes from the move itself, id and type from
    // the parameters held before it.
    expect(params).toEqual({ isEditMode: undefined, id: 'n1', type: 'lte', activateParam: 'v1' });
  });
});
