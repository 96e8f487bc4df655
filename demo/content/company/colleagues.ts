/** The people of Zavik: who they are, where they work, and how their portraits are drawn. */
import type { Id, Iso } from "../../../src/core/api/records";
import type { StoredUser } from "../../state";
import { idOf } from "../ids";
import type { MediaLibrary } from "../writing/mediaLibrary";

/**
 * One row of the table below with names for its columns, plus the key that is derived from the
 * name. createUser turns it into the stored user.
 */
export interface Colleague {
  /** Names the colleague in posts and comments, and seeds the portrait. */
  key: string;
  /**
   * May consist of several words and carry accents; keyOf reduces both for the key, while the user
   * shows the name as written here.
   */
  firstName: string;
  lastName: string;
  position: string;
  /**
   * The exact text "Stores" also decides about the apron in the portrait, so renaming that
   * department means changing the comparison further down too.
   */
  department: string;
  /**
   * Has no influence on the look: somebody from marketing who works at a store's location gets no
   * apron.
   */
  location: string;
  /** "f" or "m", then "1" for young, "2", or "3" for grey hair, and "s" for an apron of the stores. */
  look: string;
  /**
   * The year of joining, with four digits, because it becomes the start of an ISO date without any
   * padding.
   */
  since: number;
  /**
   * Missing rather than undefined when the row has none, and then missing from the profile as
   * well. The same goes for the skills.
   */
  aboutMe?: string;
  skills?: string;
}

/**
 * Shared by many rows, so that the place is spelled the same in each of them.
 */
const headOffice = "Brno, head office";

/**
 * Columns are told apart by position alone. A row with skills but no text about the person
 * therefore needs undefined in between, or the skills would land in aboutMe. Looks are written
 * without the "s", which is added when the rows are mapped. Names have to give distinct keys,
 * since the id of a user is made from the key and nothing here checks for duplicates. Changing the
 * name of an account holder also means changing the key in accounts.
 */
const rows: [
  firstName: string,
  lastName: string,
  position: string,
  department: string,
  location: string,
  look: string,
  since: number,
  aboutMe?: string,
  skills?: string,
][] = [
  [
    "Lena",
    "Hofer",
    "Sales advisor, plants",
    "Stores",
    "Vienna North",
    "f1",
    2021,
    "I talk to plants. Some of them answer. On Saturdays you find me between the tomatoes and the herbs.",
    "Balcony plants, customer workshops, first aid",
  ],
  [
    "Tomáš",
    "Dvořák",
    "Internal communications editor",
    "Communications",
    headOffice,
    "m2",
    2016,
    "I collect your stories. Write to me before you think a story is ready: that is when it is best.",
    "Writing, interviews, photography",
  ],
  [
    "Katarína",
    "Kováčová",
    "Head of digital workplace",
    "IT",
    headOffice,
    "f2",
    2014,
    "Tarvolina is my second child. The first one is eight and has better error messages.",
    "Product management, accessibility",
  ],
  [
    "Jana",
    "Zaviková",
    "Chief executive officer",
    "Management",
    headOffice,
    "f3",
    1998,
    "I grew up between seed bags in my father's first shop. My door is open on Thursdays from 8 to 9, also online.",
    "Leadership, seed varieties",
  ],
  ["Matthias", "Brandl", "Chief operating officer", "Management", headOffice, "m3", 2005],
  [
    "Ewa",
    "Lewandowska",
    "Chief people officer",
    "People",
    headOffice,
    "f2",
    2012,
    "Good work needs a good plan for the week, a fair wage and somebody who says thank you.",
    "Coaching, collective agreements",
  ],
  ["Péter", "Szabó", "Chief financial officer", "Finance", headOffice, "m2", 2010],
  [
    "Eva",
    "Horváthová",
    "Head of communications",
    "Communications",
    headOffice,
    "f2",
    2013,
    undefined,
    "Storytelling, crisis communication",
  ],
  [
    "Nguyen Thi",
    "Lan",
    "Photographer and video producer",
    "Communications",
    headOffice,
    "f1",
    2019,
    "If I stand on a ladder in your store, I am probably working.",
    "Photography, editing, drones",
  ],
  [
    "Jakub",
    "Wiśniewski",
    "Store manager",
    "Stores",
    "Kraków South",
    "m2",
    2011,
    "Ask me about our roof garden. Please do. Nobody at home does any more.",
  ],
  [
    "Sabine",
    "Gruber",
    "Store manager",
    "Stores",
    "Vienna North",
    "f2",
    2003,
    undefined,
    "Team planning, visual merchandising",
  ],
  ["Marek", "Novotný", "Store manager", "Stores", "Brno Centre", "m3", 1999],
  ["Zsófia", "Kiss", "Store manager", "Stores", "Budapest Buda", "f1", 2015],
  [
    "Andrej",
    "Zupan",
    "Store manager",
    "Stores",
    "Ljubljana",
    "m2",
    2013,
    "Before I sold lamps I was a stage technician. It shows.",
  ],
  ["Ulrike", "Sommer", "Store manager", "Stores", "Leipzig", "f3", 2008],
  ["Martin", "Hruška", "Store manager", "Stores", "Bratislava", "m1", 2017],
  [
    "Amina",
    "Yusuf",
    "Deputy store manager",
    "Stores",
    "Leipzig",
    "f1",
    2018,
    "From weekend job to deputy manager in six years. Ask me how.",
    "Onboarding, kitchens",
  ],
  ["Daniel", "Pichler", "Team lead, garden centre", "Stores", "Graz", "m2", 2009],
  ["Agnieszka", "Zielińska", "Team lead, kitchens", "Stores", "Wrocław", "f2", 2014],
  [
    "Ondřej",
    "Beneš",
    "Team lead, tools and workshop",
    "Stores",
    "Prague East",
    "m2",
    2012,
    "I repair things that others throw away. My wife has counted eleven kettles.",
  ],
  ["Mira", "Kranjc", "Interior consultant", "Stores", "Ljubljana", "f1", 2020],
  ["Florian", "Egger", "Kitchen planner", "Stores", "Linz", "m1", 2019],
  [
    "Hana",
    "Marková",
    "Cashier and trainer",
    "Stores",
    "Brno Centre",
    "f3",
    2001,
    "Twenty-five years at the till, and I still like Mondays.",
  ],
  ["Yusuf", "Demir", "Sales advisor, lighting", "Stores", "Vienna North", "m1", 2020],
  ["Petra", "Novak", "Sales advisor, textiles", "Stores", "Maribor", "f2", 2016],
  [
    "Bence",
    "Tóth",
    "Sales advisor, paint",
    "Stores",
    "Győr",
    "m1",
    2022,
    "Yes, I can tell those two whites apart.",
  ],
  [
    "Olena",
    "Shevchenko",
    "Florist",
    "Stores",
    "Prague East",
    "f2",
    2022,
    "I came from Kharkiv with one suitcase and a pair of florist's scissors.",
  ],
  ["Paweł", "Kamiński", "Sales advisor, garden", "Stores", "Kraków South", "m3", 2006],
  ["Julia", "Weiss", "Apprentice, retail", "Stores", "Linz", "f1", 2024],
  ["Adam", "Kubík", "Apprentice, gardening", "Stores", "Brno Centre", "m1", 2025],
  [
    "Dóra",
    "Varga",
    "Visual merchandiser",
    "Marketing",
    "Budapest Buda",
    "f1",
    2018,
    undefined,
    "Window displays, signage, set design",
  ],
  ["Lukas", "Steiner", "Head of marketing", "Marketing", headOffice, "m2", 2015],
  ["Veronika", "Černá", "Social media manager", "Marketing", headOffice, "f1", 2021],
  ["Richard", "Baláž", "Head of purchasing", "Purchasing", headOffice, "m3", 2002],
  ["Monika", "Jankowska", "Buyer, furniture", "Purchasing", headOffice, "f2", 2011],
  [
    "Simon",
    "Fuchs",
    "Buyer, plants and seeds",
    "Purchasing",
    headOffice,
    "m2",
    2013,
    "If it grows between Trieste and Gdańsk, I have probably smelled it.",
    "Botany, nursery contracts",
  ],
  ["Eszter", "Molnár", "Quality manager", "Purchasing", headOffice, "f2", 2017],
  ["Viktor", "Růžička", "Head of logistics", "Logistics", "Břeclav logistics centre", "m3", 2004],
  ["Ivana", "Krajčírová", "Shift lead, inbound", "Logistics", "Břeclav logistics centre", "f2", 2010],
  [
    "Grzegorz",
    "Mazur",
    "Forklift driver and safety officer",
    "Logistics",
    "Břeclav logistics centre",
    "m2",
    2012,
    "Nothing in a warehouse is so urgent that you have to run.",
  ],
  ["Samuel", "Okafor", "Transport planner", "Logistics", "Břeclav logistics centre", "m1", 2021],
  ["Lucie", "Pokorná", "Returns specialist", "Logistics", "Břeclav logistics centre", "f1", 2019],
  ["Stefan", "Wagner", "Truck driver", "Logistics", "Břeclav logistics centre", "m3", 2007],
  [
    "Barbora",
    "Sedláčková",
    "Head of sustainability",
    "Sustainability",
    headOffice,
    "f2",
    2018,
    "I count things: kilowatt hours, pallets, hedgehogs.",
    "Energy, supply chains, reporting",
  ],
  ["Jonas", "Lindner", "Energy manager", "Sustainability", headOffice, "m1", 2020],
  [
    "Kateřina",
    "Holubová",
    "Health and safety manager",
    "People",
    headOffice,
    "f2",
    2009,
    undefined,
    "Risk assessment, ergonomics, first aid",
  ],
  ["Michael", "Auer", "Training manager", "People", headOffice, "m2", 2014],
  ["Zuzana", "Tomanová", "Recruiter", "People", headOffice, "f1", 2022],
  ["Gábor", "Farkas", "Payroll specialist", "People", "Budapest Buda", "m2", 2011],
  [
    "Anna",
    "Kowalczyk",
    "Works council chair",
    "People",
    "Wrocław",
    "f3",
    2000,
    "You do not have to be angry to come and see us. Curious is enough.",
  ],
  [
    "David",
    "Klein",
    "IT security officer",
    "IT",
    headOffice,
    "m2",
    2018,
    "I have never asked anybody for a password, and I never will.",
  ],
  ["Linh", "Tran", "Software developer", "IT", headOffice, "f1", 2021],
  [
    "Filip",
    "Urban",
    "Service desk lead",
    "IT",
    headOffice,
    "m1",
    2017,
    "Have you tried … no, seriously, have you?",
  ],
  ["Nora", "Bauer", "Data analyst", "Finance", headOffice, "f1", 2020],
  ["Radek", "Vlček", "Controller", "Finance", headOffice, "m2", 2013],
  [
    "Rosa",
    "Lakatos",
    "Chef, staff restaurant",
    "Facilities",
    headOffice,
    "f3",
    2006,
    "There is always a vegetarian dish. There is always soup. There is rarely any cake left after two.",
  ],
  ["Emil", "Kratochvíl", "Facility manager", "Facilities", headOffice, "m3", 2003],
  ["Clara", "Winter", "Legal counsel", "Legal", headOffice, "f2", 2016],
  ["Jiří", "Malý", "Data protection officer", "Legal", headOffice, "m2", 2018],
  ["Teodora", "Ilić", "Customer service lead", "Customer service", headOffice, "f2", 2015],
  ["Philipp", "Moser", "Customer service agent", "Customer service", "Graz", "m1", 2023],
  ["Karolína", "Veselá", "Assistant to the board", "Management", headOffice, "f1", 2019],
];

/**
 * Makes the plain key by which the rest of the demo refers to a person. The order matters: accents
 * are removed before the last step, which turns every run of characters outside a to z into one
 * hyphen and would otherwise tear a name apart at each accented letter.
 */
function keyOf(firstName: string, lastName: string): string {
  // NFD splits "ř" into "r" and a combining mark, and the mark is then dropped. "ł" has no such
  // parts, so it is replaced by hand. A first name of two words gives a key of three parts,
  // because each space becomes a hyphen.
  return `${firstName} ${lastName}`
    .normalize("NFD")
    .replace(/\p{M}/gu, "")
    .replace(/ł/g, "l")
    .toLowerCase()
    .replace(/[^a-z]+/g, "-");
}

/**
 * The apron follows from the department: "f1" becomes "f1s" in "Stores" and stays "f1" elsewhere.
 * Spreading an undefined value adds nothing, which keeps the optional fields out of the object
 * instead of setting them to undefined.
 */
export const colleagues: Colleague[] = rows.map(
  ([firstName, lastName, position, department, location, look, since, aboutMe, skills]) => ({
    key: keyOf(firstName, lastName),
    firstName,
    lastName,
    position,
    department,
    location,
    look: department === "Stores" ? `${look}s` : look,
    since,
    ...(aboutMe && { aboutMe }),
    ...(skills && { skills }),
  }),
);

/**
 * Depends on the key alone, so code that knows a key can refer to the user without having the list
 * of users.
 */
export const userID = (key: string): Id => idOf("user", key);

/** The three accounts that visitors sign in with. */
export const accounts = {
  employee: "lena-hofer",
  editor: "tomas-dvorak",
  admin: "katarina-kovacova",
} as const;

/**
 * Looked up by the colleague's key, not by the account's name. The employee has no entry on
 * purpose of the lookup: like everybody else not listed, that account keeps the plain defaults set
 * in createUser.
 */
const rightsByAccount: Record<string, Pick<StoredUser, "rights" | "role">> = {
  [accounts.editor]: { rights: ["ACCESS_ADMIN", "CREATE_INSTALLATION"], role: { type: "editor" } },
  [accounts.admin]: {
    rights: ["ACCESS_ADMIN", "ACCESS_ADMIN_DASHBOARD", "CREATE_INSTALLATION"],
    role: { type: "admin" },
  },
};

/**
 * The index serves only to spread the phone and staff numbers, so a colleague who is given another
 * index gets other numbers but keeps id, name and portrait. Staff numbers go up in steps of 13:
 * index 0 gives Z10450 and index 2 gives Z10476.
 */
export function createUser(colleague: Colleague, index: number, media: MediaLibrary): StoredUser {
  const { key, firstName, lastName, position, department, location } = colleague;
  // Searches the accounts backwards, from key to account name. The result is "employee", "editor"
  // or "admin" for the three people who have one, and undefined for the others.
  const account = Object.entries(accounts).find(([, name]) => name === key)?.[0];
  const email = account ? `${account}@demo.example` : `${key.replace("-", ".")}@zavik.example`;
  // The pattern puts a space before the last three digits. Index 0 gives 220100 and so "+420 541
  // 220 100"; index 10 gives 220170 and so "+420 541 220 170". Steps of 7 keep the numbers
  // different.
  const phone = `+420 541 ${String(220_100 + index * 7).replace(/(...)$/, " $1")}`;
  // The empty rights and the role "user" must stand before the spread of rightsByAccount, which
  // overwrites them for editor and admin; placed after it, they would take those rights away. The
  // portrait is asked for by look and key together, so changing either asks for another picture.
  // Name, position, department and location appear twice, on the user and in the profile, and both
  // copies come from the same colleague.
  return {
    id: userID(key),
    entityType: "user",
    firstName,
    lastName,
    position,
    department,
    location,
    status: "activated",
    enabled: true,
    created: joined(colleague),
    externalID: `Z${10450 + index * 13}`,
    userName: key.replace("-", "."),
    groupIDs: [],
    rights: [],
    role: { type: "user" },
    ...rightsByAccount[key],
    avatar: media.portrait(`${colleague.look}-${key}`),
    profile: {
      firstName,
      lastName,
      position,
      department,
      location,
      phoneNumber: phone,
      publicEmailAddress: email,
      ...(colleague.aboutMe && { aboutMe: colleague.aboutMe }),
      ...(colleague.skills && { skills: colleague.skills }),
    },
    config: {
      flags: [],
      notifications: { email: true },
      notificationSettings: {
        posts: { push: true, email: false },
        comments: { push: true, email: true },
        mentions: { push: true, email: true },
        chat: { push: true, email: false },
      },
    },
    emails: { primary: email },
    signInKind: "password",
    hasPassword: true,
  };
}

/** 1 to 12. */
export const joinedMonth = ({ key }: Colleague): number => ((key.length * 5 + key.charCodeAt(1)) % 12) + 1;

/**
 * Only the year is known, so the month is computed from the key, which gives the same date on
 * every start. The employee's key has ten characters with "e" (101) as the second: (10 * 5 + 101)
 * % 12 + 1 is 8, and with 2021 the date is 2021-08-01 at 08:00 UTC. Padding keeps months below ten
 * at the two digits that ISO dates need.
 */
function joined(colleague: Colleague): Iso {
  return `${colleague.since}-${String(joinedMonth(colleague)).padStart(2, "0")}-01T08:00:00.000Z`;
}
