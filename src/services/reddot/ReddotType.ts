/** What the service can report as new. The service defines the numbers. */
export enum ReddotType {
  Gift = 4,
  IntroduceReward = 5,
  MessageCenter = 6,
  NewParty = 7,
  NewClub = 8,
  RankingChampion = 9,
  NewWorldMoment = 10,
  CharismaticStar = 11,
  GuessSwitchs = 12,
  WorldCompetition = 13,
  GuessGetDiamond = 14,
  GiveVipCard = 15,
  Lifestyle = 16,
}
