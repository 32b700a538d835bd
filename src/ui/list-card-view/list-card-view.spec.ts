/*
 * Draws the card in a host component and checks what can be read on it while it waits, has rows,
 * has none or has failed. The list is set before the first drawing, and taps are collected in the
 * host. Only the heading is given a text, so the other messages appear as their keys.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Texts } from '../../messages/texts';
import { ListCardViewController } from './list-card-view';
import { ListRow } from './list-row';

@Component({
  imports: [ListCardViewController, ListRow],
  template: `
    <app-list-card-view
      headerName="APS"
      emptyListMessage="NONE"
      enableSeeAllBtn
      [headerLinkTemplate]="link"
      [items]="list().items"
      [totalNumberOfItems]="list().total"
      [refreshing]="list().refreshing ?? false"
      [hasFailed]="list().hasFailed ?? false"
      (customCellClickEvent)="tapped.push($event.id)"
      (seeAll)="tapped.push('all')"
    >
      <span *appListRow="let item of list().items">{{ item.id }}</span>
    </app-list-card-view>
    <ng-template #link><button>groups</button></ng-template>
  `,
})
class Host {
  readonly list = signal<List>({ items: [] });
  readonly tapped: string[] = [];
}

interface List {
  items: { id: string }[];
  total?: number;
  refreshing?: boolean;
  hasFailed?: boolean;
}

const items = (count: number) => Array.from({ length: count }, (_, index) => ({ id: `ap${index + 1}` }));

function show(list: List) {
  TestBed.configureTestingModule({
    providers: [provideIonicAngular(), { provide: Texts, useValue: new Texts({ APS: '{count} APs' }) }],
  });
  const page = TestBed.createComponent(Host);
  page.componentInstance.list.set(list);
  page.detectChanges();
  const element = page.nativeElement as HTMLElement;
  // Tags are dropped and white space shrinks to single spaces, so a label in an attribute, such as
  // that of a spinner, isn't part of the text.
  return {
    tapped: page.componentInstance.tapped,
    text: element.innerHTML
      .replace(/<[^>]*>/g, ' ')
      .trim()
      .split(/\s+/)
      .join(' '),
    buttons: element.querySelectorAll('button'),
  };
}

// The total decides on the last line, not the rows: with two rows, 5 offers nothing and 6 offers
// SEE_ALL. After a failure, ERROR stands alone if the total is unknown, stands above rows that are
// there, and is left out if the total is 0.
it.each<[string, List, string]>([
  ['waiting', { items: items(2), total: 2, refreshing: true }, ''],
  ['rows', { items: items(2), total: 5 }, '5 APs groups ap1 ap2'],
  ['more than the card shows', { items: items(2), total: 6 }, '6 APs groups ap1 ap2 SEE_ALL'],
  ['none', { items: [], total: 0 }, 'NONE groups'],
  ['none, of which no states can come', { items: [], total: 0, hasFailed: true }, 'NONE groups'],
  ['no answer', { items: [], hasFailed: true }, 'ERROR'],
  ['rows without their states', { items: items(1), total: 1, hasFailed: true }, '1 APs groups ERROR ap1'],
])('%s', (_, list, shown) => {
  expect(show(list).text).toBe(shown);
});

it('tells of a tap on a row, and on the last line', () => {
  const { tapped, buttons } = show({ items: items(2), total: 6 });
  // The button in the heading is 0, the rows are 1 and 2, the last line is 3.
  buttons[2]!.click();
  buttons[3]!.click();
  expect(tapped).toEqual(['ap2', 'all']);
});
