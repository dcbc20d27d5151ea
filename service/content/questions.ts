export const questions: [chinese: string, english: string, answers: [string, string][]][] = [
  [
    '周末早上你会？',
    'Saturday morning you…',
    [
      ['睡到自然醒', 'sleep in'],
      ['出门跑步', 'go for a run'],
      ['做早餐', 'cook breakfast'],
    ],
  ],
  [
    '旅行时你是？',
    'On a journey you are…',
    [
      ['计划派', 'the planner'],
      ['随性派', 'the drifter'],
    ],
  ],
  [
    '你更怕？',
    'What scares you more?',
    [
      ['安静', 'silence'],
      ['吵闹', 'noise'],
    ],
  ],
  [
    '最想收到？',
    'You would rather receive…',
    [
      ['一封信', 'a letter'],
      ['一束花', 'flowers'],
      ['一张机票', 'a plane ticket'],
    ],
  ],
  [
    '吵架以后？',
    'After a quarrel you…',
    [
      ['马上和好', 'make up at once'],
      ['冷静一天', 'need a day'],
    ],
  ],
  [
    '海边还是山里？',
    'Sea or mountains?',
    [
      ['海边', 'sea'],
      ['山里', 'mountains'],
    ],
  ],
  [
    '你的杯子里是？',
    'In your cup there is…',
    [
      ['茶', 'tea'],
      ['咖啡', 'coffee'],
      ['酒', 'wine'],
    ],
  ],
  [
    '书看到一半？',
    'A book that bores you…',
    [
      ['放下', 'is put away'],
      ['读完', 'is finished anyway'],
    ],
  ],
  [
    '第一次见面，你看？',
    'At first sight you notice…',
    [
      ['眼睛', 'the eyes'],
      ['手', 'the hands'],
      ['鞋子', 'the shoes'],
    ],
  ],
  [
    '下雨天？',
    'When it rains…',
    [
      ['更开心', 'you are happier'],
      ['更想家', 'you miss home'],
    ],
  ],
  [
    '朋友眼里的你？',
    'Your friends call you…',
    [
      ['开心果', 'the funny one'],
      ['倾听者', 'the listener'],
      ['主心骨', 'the rock'],
    ],
  ],
  [
    '手机快没电了？',
    'Your phone is nearly empty…',
    [
      ['马上充电', 'you charge it at once'],
      ['无所谓', 'you enjoy the quiet'],
    ],
  ],
  [
    '理想的约会？',
    'The best first date is…',
    [
      ['看展览', 'an exhibition'],
      ['散步', 'a long walk'],
      ['吃大餐', 'a great dinner'],
    ],
  ],
  [
    '做决定靠？',
    'You decide with…',
    [
      ['理性', 'your head'],
      ['直觉', 'your heart'],
    ],
  ],
  [
    '迟到十分钟？',
    'Ten minutes late is…',
    [
      ['没关系', 'nothing'],
      ['不能接受', 'too late'],
    ],
  ],
  [
    '中了大奖先？',
    'After a big win you first…',
    [
      ['环游世界', 'travel the world'],
      ['存起来', 'save it'],
      ['请朋友吃饭', 'invite your friends'],
    ],
  ],
];
