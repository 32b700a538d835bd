import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { browserProviders } from '../device/device-providers';
import { Texts } from '../messages/texts';
import { type ScreenPage, SCREENS } from '../navigation/screen';
import { State } from '../navigation/state';
import { TransitionService } from '../navigation/transition-service';
import { ViewSlot } from '../navigation/view-slot';
import { EmptyFrame, withStandIns } from './testing/stand-ins';

/**
 * Counts constructor calls: the same number after a move means that the frame was kept, one more
 * that it was made anew.
 */
let framesMade = 0;
const told: string[] = [];

@Component({ selector: 'app-flow', imports: [ViewSlot], template: '<app-view-slot />' })
class Flow extends State<'app.add-access-point'> implements ScreenPage {
  constructor() {
    super();
    framesMade++;
  }

  entered(): void {
    told.push(`frame: ${this.view.stateName}`);
    this.setHeaderTitle('ADD_AP');
  }
  left(): void {
    told.push(`frame left: ${this.view.stateName}`);
  }
}

/**
 * One class stands in for every step; the name of its view tells the steps apart in the record.
 */
@Component({ template: '' })
class Step extends State implements ScreenPage {
  entered(): void {
    told.push(`step: ${this.view.stateName}`);
  }
}

describe('the frame of a flow', () => {
  let transition: TransitionService;
  // A timer fires after the promise callbacks already waiting, so the work that a move leaves to
  // them is done by then.
  const settled = () => new Promise((resolve) => setTimeout(resolve));
  const go = async (...move: Parameters<TransitionService['stateGo']>) => {
    transition.stateGo(...move);
    await settled();
  };

  beforeEach(() => {
    // Setting the length to 0 empties the array in place, which a constant allows. Without this
    // the counts would carry over from one test to the next.
    framesMade = told.length = 0;
    const table = withStandIns({
      'app.add-access-point': Flow,
      'app.add-access-point.venue-list': Step,
      'app.add-access-point.manual-entering': Step,
      'app.add-access-point.details': Step,
      'app.add-access-point.success': Step,
      'app.add-access-point.edit-failed-ap': Step,
      'app.add-network': Flow,
      'app.add-network.choose-name-type': Step,
      'app.add-network.select-venues': Step,
    });
    TestBed.configureTestingModule({
      providers: [browserProviders, { provide: SCREENS, useValue: table }, { provide: Texts, useValue: new Texts({}) }],
    });
    TestBed.createComponent(EmptyFrame).detectChanges();
    transition = TestBed.inject(TransitionService);
  });

  it('lives as long as APs are being added, whatever its steps are given', async () => {
    await go('app.dashboard');
    await go('app.add-access-point.venue-list');
    await go('app.add-access-point.manual-entering', { id: 'hall' });
    await go('app.add-access-point.details', { venueId: 'hall' });
    await go('app.add-access-point.manual-entering', { id: 'hall', apId: '1' });
    await go('app.add-access-point.success', { venueId: 'hall', apId: '2' });
    await go('app.add-access-point.edit-failed-ap', { apId: 'Lobby' });
    await go('app.list-floorplans', { venueId: 'hall' });
    transition.goBack();
    await settled();
    // The frame has outlived changing parameters and even a visit to the floor plans, a screen
    // outside the flow.
    expect(framesMade).toBe(1);
    transition.goBackToFirstUnmatchedViewName('app.add-access-point');
    await settled();
    expect(transition.currentView()!.stateName).toBe('app.dashboard');
    await go('app.add-access-point.venue-list');
    // Going back to the dashboard ended the flow, so entering it again makes a second frame.
    expect(framesMade).toBe(2);
  });

  it('lives as long as one network is edited', async () => {
    await go('app.add-network.choose-name-type', { id: 'staff', isEditMode: true });
    // Given no id, this step still belongs to "staff" and keeps the frame.
    await go('app.add-network.select-venues');
    expect(framesMade).toBe(1);
    // Another id means another network, which must not inherit the state of the first one's frame.
    await go('app.add-network.choose-name-type', { id: 'guests', isEditMode: true });
    expect(framesMade).toBe(2);
  });

  it('hears of every showing of a step after the step itself, and titles the entry on screen', async () => {
    await go('app.add-access-point.venue-list');
    await go('app.add-access-point.manual-entering', { id: 'hall' });
    transition.goBack();
    await settled();
    // Steps precede their frame in each showing, also on the way back. A frame may therefore rely
    // on what the step did in entered.
    expect(told).toEqual([
      'step: app.add-access-point.venue-list',
      'frame: app.add-access-point.venue-list',
      'frame left: app.add-access-point.venue-list',
      'step: app.add-access-point.manual-entering',
      'frame: app.add-access-point.manual-entering',
      'frame left: app.add-access-point.manual-entering',
      'step: app.add-access-point.venue-list',
      'frame: app.add-access-point.venue-list',
    ]);
    // The forward entry is that of manual-entering, just left by going back. The frame was made at
    // the step before, yet this later entry got its title too.
    expect(transition.forwardView()!.title()).toBe('ADD_AP');
  });
});
