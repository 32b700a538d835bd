/*
 * Checks that src/img holds the pictures the app asks for. Names that the app puts together can't
 * be found by searching its sources, so a table spells them out; the others are collected from the
 * sources. Both kinds go through `missing`, and comparing its result with an empty list makes a
 * failure name the absent files.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, it } from 'vitest';

/**
 * Fills the first star only: 'ic_*.png' with 'linux ios' gives ic_linux.png and ic_ios.png.
 */
const each = (names: string, values: string) => values.split(' ').map((value) => names.replace('*', value));
/**
 * KIND becomes the star only now, so any other star must be filled before: four colours then give
 * twelve names.
 */
const eachKind = (names: string[]) => names.flatMap((name) => each(name.replace('KIND', '*'), 'general wifi lte'));

/** The names that the app puts together, by the rule that does it. */
const composed = {
  'a network': eachKind(['network-icons/network-KIND-icon.svg']),
  'an AP in a list': eachKind(each('ap-icons/ap-KIND-*.png', 'grey green red orange')),
  'an AP on a floor plan': eachKind(each('ApOnFloorplanIcons/KIND_placed_*.png', 'gray green red yellow')),
  'a venue': each('venue-icons/venue-*-icon.svg', 'red green yellow grey'),
  'a client': each('ic_*.png', 'unknown linux windows android ios'),
  'a type of network': each(
    '*.png',
    'open pre-shared-key DPSK authentication_aaa onvara public-portal-no-sms click-through guest-self-sign-up managed-guest WISPr',
  ),
  'a social provider': each('social/social-*.png', 'facebook google linkedin twitter'),
  'a schedule': each('network-scheduler/calendar-*.png', 'enabled disabled'),
};

const missing = (names: string[]) => names.filter((name) => !existsSync(join('src/img', name)));

it.each(Object.entries(composed))('has every picture for %s', (_, names) => expect(missing(names)).toEqual([]));

it('has every picture that the app names outright', () => {
  const sources = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter((file) => /\.(html|ts)$/.test(file));
  // A name with a placeholder, such as img/ic_${os}.png, doesn't match.
  const names = sources.flatMap((file) =>
    [...readFileSync(join('src', file), 'utf8').matchAll(/\bimg\/([\w/-]+\.(?:jpg|png|svg))/g)].map(
      ([, name]) => name!,
    ),
  );
  // Otherwise a pattern that finds nothing would pass the next check.
  expect(names.length).toBeGreaterThan(0);
  expect(missing(names)).toEqual([]);
});
