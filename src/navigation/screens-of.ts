import type { ScreenTable } from './screen';

/** The screens that a table declares, with their parameters and those of the frames around them. */
export type ScreensOf<Table extends ScreenTable> = {
  [Name in keyof Table & string as Table[Name] extends { abstract: true } ? never : Name]: Params<Table, Name>;
};

/** Without parameters, none can be sent. */
type Params<Table extends ScreenTable, Name extends string> =
  DeclaredNames<Table, Name> extends never
    ? Record<string, never>
    : { [Param in DeclaredNames<Table, Name>]: ParamType<Table, LevelsOf<Name>, Param> };

type DeclaredNames<Table extends ScreenTable, Name extends string> = {
  [Level in LevelsOf<Name>]: NamesInAddress<Table[Level]['url']> | keyof Table[Level]['params'];
}[LevelsOf<Name>] &
  string;

/** What stands in the address is always there, if only as an empty text. */
type ParamType<Table extends ScreenTable, Levels extends string, Param extends string> =
  Param extends NamesInAddress<Table[Levels]['url']>
    ? [TypeOfDefault<Table, Levels, Param>] extends [never]
      ? string
      : Exclude<TypeOfDefault<Table, Levels, Param>, undefined>
    : TypeOfDefault<Table, Levels, Param>;

type TypeOfDefault<Table extends ScreenTable, Level extends string, Param extends string> = Level extends string
  ? Table[Level]['params'] extends Record<Param, infer Value>
    ? Widened<Value>
    : never
  : never;

/** "a.b.c" gives "a", "a.b" and "a.b.c". */
type LevelsOf<Name extends string, Before extends string = ''> = Name extends `${infer First}.${infer Rest}`
  ? `${Before}${First}` | LevelsOf<Rest, `${Before}${First}.`>
  : `${Before}${Name}`;

type NamesInAddress<Url extends string> = Url extends `${infer Path}?${infer Query}`
  ? Segments<Path> | Split<Query, '&'>
  : Segments<Url>;

type Segments<Path extends string> =
  Split<Path, '/'> extends infer Word ? (Word extends `:${infer Name}` ? Name : never) : never;

type Split<Text extends string, Mark extends string> = Text extends `${infer First}${Mark}${infer Rest}`
  ? First | Split<Rest, Mark>
  : Text;

/** The table is constant: its defaults `true` and 0 stand for any boolean and any number. */
type Widened<Value> = Value extends boolean ? boolean : Value extends number ? number : Value;
